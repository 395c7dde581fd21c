/*
 * Starts a thread that runs the io_context until this object is destroyed.
 */
#include "net/io_thread.h"

#include <boost/asio/executor_work_guard.hpp>
#include <boost/asio/io_context.hpp>

namespace lordward {

IoThread::IoThread() : context_(std::make_unique<boost::asio::io_context>(1)) {
    thread_ = std::thread([context = context_.get()] {
        // Without this guard run() would return at once, as no work is queued yet.
        const auto work = boost::asio::make_work_guard(*context);
        context->run();
    });
}

IoThread::~IoThread() {
    context_->stop();
    thread_.join();
}

}  // namespace lordward
