#pragma once

#include <list>
#include <mutex>

namespace lordward {

// Free objects of a class, to be used again. A class joins by deriving from RecordPool of itself:
//
//     class TimerRecord : public RecordPool<TimerRecord> { ... };
//     TimerRecord* record = TimerRecord::createObject();
//
// What comes back keeps its old values.
template <class T>
class RecordPool {
  public:
    static T* createObject() {
        std::lock_guard lock(mutex_);
        if (objects_.empty()) return new T;
        T* object = objects_.front();
        objects_.pop_front();
        return object;
    }

    static void reclaimObject(T* object) {
        std::lock_guard lock(mutex_);
        objects_.push_back(object);
    }

  private:
    static inline std::mutex mutex_;
    static inline std::list<T*> objects_;
};

}  // namespace lordward
