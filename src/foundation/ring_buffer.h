// A bounded queue for one producing and one consuming thread, without locks. Several producers take turns
// under a lock of their own.
#pragma once

#include <atomic>
#include <bit>
#include <cstdint>
#include <memory>
#include <utility>

#if defined(__x86_64__)
#include <immintrin.h>
#endif

namespace lordward::Vorn::Collections {

// For loops that wait for another thread.
inline void Pause() {
#if defined(__x86_64__)
    _mm_pause();
#endif
}

template <class T>
class RingBuffer {
  public:
    // The capacity is rounded up to a power of two, at least 2.
    explicit RingBuffer(int capacity)
        : capacity_(NextPowerOfTwo(capacity)),
          modMask_(capacity_ - 1),
          entries_(std::make_unique<T[]>(capacity_)) {}

    int Capacity() const { return static_cast<int>(capacity_); }
    int Count() const { return static_cast<int>(producer_.cursor.load() - consumer_.cursor.load()); }
    // The slot of a sequence number; the first item ever has the number 1.
    T& operator[](std::int64_t sequence) { return entries_[static_cast<std::uint64_t>(sequence) & modMask_]; }

    // Waits while the buffer is full.
    void Enqueue(T item) {
        std::int64_t next = producer_.cursor.load(std::memory_order_relaxed) + 1;
        std::int64_t freed = next - static_cast<std::int64_t>(capacity_);
        while (producer_.seen < freed) {
            producer_.seen = consumer_.cursor.load(std::memory_order_acquire);
            if (producer_.seen < freed) Pause();
        }
        (*this)[next] = std::move(item);
        producer_.cursor.store(next, std::memory_order_release);
    }

    // Waits while the buffer is empty.
    T Dequeue() {
        T item;
        while (!TryDequeue(item)) Pause();
        return item;
    }

    // False when the buffer is empty.
    bool TryDequeue(T& item) {
        std::int64_t next = consumer_.cursor.load(std::memory_order_relaxed) + 1;
        if (consumer_.seen < next) {
            consumer_.seen = producer_.cursor.load(std::memory_order_acquire);
            if (consumer_.seen < next) return false;
        }
        item = std::move((*this)[next]);
        consumer_.cursor.store(next, std::memory_order_release);
        return true;
    }

  private:
    // A side is the producer or the consumer: the number of the item that it last handled, and the last known
    // number of the other side.
    struct alignas(64) Side {
        std::atomic<std::int64_t> cursor = 0;
        std::int64_t seen = 0;
    };

    static std::size_t NextPowerOfTwo(int capacity) {
        return std::bit_ceil(static_cast<std::size_t>(capacity < 2 ? 2 : capacity));
    }

    const std::size_t capacity_;
    const std::uint64_t modMask_;
    const std::unique_ptr<T[]> entries_;
    Side producer_;
    Side consumer_;
};

}  // namespace lordward::Vorn::Collections
