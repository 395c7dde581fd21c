// JSON values beside two common libraries on a reply of one megabyte, and the ring buffer beside Boost's.
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <boost/lockfree/spsc_queue.hpp>
#include <nlohmann/json.hpp>
#include <thread>

#include "foundation/json_utility.h"
#include "foundation/ring_buffer.h"

namespace lordward {
namespace {

// The login's reply: heroes with their equipment.
const std::string& Reply() {
    // Built on the first call and then shared, so that all parsers and writers work on the same
    // text.
    static const std::string text = [] {
        JsonValue heroes = JsonValue::Array();
        // The length is measured once per hundred heroes, because each measurement writes out the
        // whole list. id runs on from one hundred to the next.
        for (int id = 1; JsonUtility::ToString(heroes).size() < 1'000'000;) {
            for (int i = 0; i < 100; ++i, ++id) {
                JsonValue equips = JsonValue::Array();
                for (int slot = 0; slot < 4; ++slot) {
                    // Ten numbers are set aside per hero, so ids don't repeat: hero 12 has 120 to
                    // 123.
                    equips.Add(
                        JsonValue().Add("id", id * 10 + slot).Add("level", slot).Add("locked", slot == 2));
                }
                heroes.Add(
                    JsonValue()
                        .Add("heroId", 100000 + id)
                        .Add("name", "英雄 " + std::to_string(id))
                        .Add("level", id % 200)
                        .Add("power", 1234.5 * id)
                        .Add("criticalRate", 0.125)
                        .Add("description", "Guards the tower\\nand strikes the first monster of a wave")
                        .Add("equips", equips)
                        .Add("talents", JsonUtility::CreateJsonByIntList({id, 2, 30, 400})));
            }
        }
        return JsonUtility::ToString(JsonValue().Add("sc", 0).Add("resCmd", 20002).Add("heroes", heroes));
    }();
    return text;
}

void Count(benchmark::State& state) {
    // The rate is based on the length of Reply(), for the writers too, whatever the length of
    // their own output.
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(Reply().size()));
}

void Parse_JsonValue(benchmark::State& state) {
    // Builds the text before the timing starts; otherwise the first iteration would include it.
    // The other parsers do the same.
    Reply();
    for (auto _ : state) benchmark::DoNotOptimize(JsonUtility::ToObject(Reply()));
    Count(state);
}
BENCHMARK(Parse_JsonValue)->Unit(benchmark::kMicrosecond);

void Parse_Rapidjson(benchmark::State& state) {
    Reply();
    for (auto _ : state) {
        // A new document each time, so that its allocation and release are measured, as they are
        // for the values of the other two.
        rapidjson::Document document;
        document.Parse(Reply().data(), Reply().size());
        benchmark::DoNotOptimize(document);
    }
    Count(state);
}
BENCHMARK(Parse_Rapidjson)->Unit(benchmark::kMicrosecond);

void Parse_Nlohmann(benchmark::State& state) {
    Reply();
    // The ordered variant keeps the members of an object in the order of the text.
    for (auto _ : state) benchmark::DoNotOptimize(nlohmann::ordered_json::parse(Reply()));
    Count(state);
}
BENCHMARK(Parse_Nlohmann)->Unit(benchmark::kMicrosecond);

void Write_JsonValue(benchmark::State& state) {
    // Parsed outside the loop, so that only the writing is timed.
    JsonValue json = JsonUtility::ToObject(Reply());
    for (auto _ : state) benchmark::DoNotOptimize(JsonUtility::ToString(json));
    Count(state);
}
BENCHMARK(Write_JsonValue)->Unit(benchmark::kMicrosecond);

void Write_Rapidjson(benchmark::State& state) {
    rapidjson::Document document;
    document.Parse(Reply().data(), Reply().size());
    for (auto _ : state) {
        // A new buffer per iteration includes the cost of growing it, just as the other writers
        // build a new string each time.
        rapidjson::StringBuffer buffer;
        rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
        document.Accept(writer);
        benchmark::DoNotOptimize(buffer);
    }
    Count(state);
}
BENCHMARK(Write_Rapidjson)->Unit(benchmark::kMicrosecond);

void Write_Nlohmann(benchmark::State& state) {
    auto json = nlohmann::ordered_json::parse(Reply());
    for (auto _ : state) benchmark::DoNotOptimize(json.dump());
    Count(state);
}
BENCHMARK(Write_Nlohmann)->Unit(benchmark::kMicrosecond);

constexpr int items = 1'000'000;

// Hands numbers from one thread to another; pushes and pops wait for room and for items.
template <class Push, class Pop>
void HandOver(benchmark::State& state, Push push, Pop pop) {
    for (auto _ : state) {
        // The thread is joined at the end of each iteration, after its last push, so the next
        // iteration starts with an empty queue. Starting the thread is part of the measured time,
        // but is spread over a million items.
        std::jthread producer([&] {
            for (int i = 0; i < items; ++i) push(i);
        });
        // The pops must match the pushes in number: one more would wait forever, and one less
        // would leave an item to the next iteration.
        for (int i = 0; i < items; ++i) benchmark::DoNotOptimize(pop());
    }
    state.SetItemsProcessed(state.iterations() * items);
}

void Queue_RingBuffer(benchmark::State& state) {
    // Both queues are created with 1024, far less than the million items, so the threads keep
    // meeting the limits of a full or an empty queue.
    Vorn::Collections::RingBuffer<int> buffer(1024);
    HandOver(
        state, [&](int item) { buffer.Enqueue(item); }, [&] { return buffer.Dequeue(); });
}
// Real time, because the work is shared by two threads and the CPU time of the benchmark's own
// thread would leave out the producer.
BENCHMARK(Queue_RingBuffer)->Unit(benchmark::kMillisecond)->UseRealTime();

void Queue_BoostLockfree(benchmark::State& state) {
    boost::lockfree::spsc_queue<int> queue(1024);
    // push and pop of this queue return false at once when it is full or empty, so the waiting
    // that HandOver expects is added here.
    HandOver(
        state,
        [&](int item) {
            while (!queue.push(item)) Vorn::Collections::Pause();
        },
        [&] {
            int item = 0;
            while (!queue.pop(item)) Vorn::Collections::Pause();
            return item;
        });
}
BENCHMARK(Queue_BoostLockfree)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
}  // namespace lordward
