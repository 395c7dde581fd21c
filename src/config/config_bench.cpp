// Loading a table of 10 MB through the data manager, beside the protobuf library's own parse of the same
// bytes.
#include <benchmark/benchmark.h>

#include "config/hooks.h"
#include "config/vorn_data_manager.h"
#include "engine/core/packaged.h"
#include "engine/core/test_data_folder.h"
#include "game_config_item.pb.h"

namespace lordward {
namespace {

// Times three ways of reading one generated table: a bare protobuf parse as the measure, a
// packaged file and a stored file. The table is built once and shared. The two file benchmarks
// first write it to a test folder, outside the timed loop, and then share Load.
constexpr std::size_t tableSize = 10'000'000;

const GameConfigItem& LargeTable() {
    static const GameConfigItem table = [] {
        GameConfigItem items;
        for (std::size_t size = 0; size < tableSize;) {
            ItemEntity* item = items.add_root();
            // The row is already added when it's counted, so the first id is 100001.
            item->set_id(100000 + items.root_size());
            item->set_type(9);
            item->set_quality(3);
            item->set_name("item_name_" + std::to_string(item->id()));
            item->set_desc("item_desc_" + std::to_string(item->id()));
            item->set_icon("item_" + std::to_string(item->id()));
            for (int path = 1; path <= 4; ++path) item->add_getpath(path);
            // The 2 stands for the tag and the length in front of each nested row; one byte of
            // length is enough below 128 bytes. This spares measuring the whole table after each
            // row.
            size += item->ByteSizeLong() + 2;
        }
        return items;
    }();
    return table;
}

void ProtobufAlone(benchmark::State& state) {
    const std::string bytes = LargeTable().SerializeAsString();
    for (auto _ : state) {
        GameConfigItem table;
        table.ParseFromString(bytes);
        benchmark::DoNotOptimize(table);
    }
}
BENCHMARK(ProtobufAlone)->Unit(benchmark::kMillisecond);

void Load(benchmark::State& state) {
    for (auto _ : state) {
        const auto table =
            VornDataManager::LoadData<GameConfigItem>("GameConfigItem", VornDataManager::CONFIG_FILE_FORMAT);
        // Guards against timing some other table that was found in place of the written one.
        if (table->root_size() != LargeTable().root_size()) state.SkipWithError("not the large table");
    }
}

void PackagedTable(benchmark::State& state) {
    TestDataFolder folder;
    // Debug mode is on for the write alone; the reset puts all hooks back to their defaults before
    // anything is timed.
    configHooks.isDebugMode = [] { return true; };
    VornDataManager::WriteData("GameConfigItem", LargeTable(), VornDataManager::CONFIG_FILE_FORMAT);
    configHooks = {};
    Packaged::SetFolder(DataFolder::Path());
    Load(state);
    // The folder setting is global and would otherwise reach the next benchmark.
    Packaged::SetFolder({});
}
BENCHMARK(PackagedTable)->Unit(benchmark::kMillisecond);

// The table is enciphered as in a release build.
void DownloadedTable(benchmark::State& state) {
    TestDataFolder folder;
    VornDataManager::WriteData("GameConfigItem", LargeTable(), VornDataManager::CONFIG_FILE_FORMAT);
    Load(state);
}
BENCHMARK(DownloadedTable)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace lordward
