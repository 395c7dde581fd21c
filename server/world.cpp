/*
 * Keeps the server's data in memory and carries it to and from one JSON save file. The constructor
 * loads that file and falls back to the previous save if it is missing or damaged. Save compares
 * the saved part of the world with a copy taken at the last write, and replaces the file only if
 * they differ. The clock functions all start from Now, so that a shifted clock moves days,
 * weekdays and summer time together. When a write fails, each connected player is warned once, and
 * again only after a new login or a later success.
 */
#include "server/world.h"

#include <fcntl.h>
#include <unistd.h>

#include <ctime>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "foundation/hooks.h"
#include "net/codes/player.h"
#include "server/profile.h"

namespace lordward::server {

namespace fs = std::filesystem;

namespace {

// The name of the previous save file.
std::string Older(const std::string& save) { return save + ".before"; }
// The name of the new save file, until it is complete and takes the old one's place.
std::string Newer(const std::string& save) { return save + ".new"; }

// Whether the file's contents have reached the disk.
bool Sync(const std::string& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (file < 0) return false;
    const bool isSafe = fsync(file) == 0;
    close(file);
    return isSafe;
}

// Replaces the save file. At any moment, either the new or the old file is there and complete.
bool WriteSave(const std::string& save, const std::string& text) {
    const std::string neighbour = Newer(save);
    std::ofstream file(neighbour);
    std::error_code error;
    // Set while the file is still empty, so that no account data is ever in a file that others can
    // read.
    fs::permissions(neighbour, fs::perms::owner_read | fs::perms::owner_write, error);
    file << text;
    // Closing writes out what is still buffered. Only after it does the stream's state tell
    // whether all of the text was written.
    file.close();
    if (!file || !Sync(neighbour)) return false;
    // The link gives the old file a second name, so the rename below takes away only its first
    // one. The rename also overwrites the link's error: only its own decides the result.
    fs::remove(Older(save), error);
    fs::create_hard_link(save, Older(save), error);  // the first save file has no previous one
    fs::rename(neighbour, save, error);
    return !error;
}

}  // namespace

World::World(Options settings) : options(std::move(settings)) { Load(); }

std::int64_t World::Now() const { return std::time(nullptr) + clockOffset; }

// Asked for the shifted time, not the real one: a test that moves the clock past the end of summer
// time gets the winter offset.
std::int64_t World::OffsetFromUtc() const {
    const std::time_t now = Now();
    std::tm local{};
    localtime_r(&now, &local);
    return local.tm_gmtoff;
}

int World::TimeZone() const {
    const std::int64_t offset = OffsetFromUtc();
    // An offset of 7200 gives 2. One of 19800, five and a half hours, leaves a rest of 1800 and
    // counts as unknown.
    return offset % hour == 0 ? static_cast<int>(offset / hour) : FoundationHooks::unknownTimeZone;
}

int World::Weekday() const {
    constexpr std::int64_t thursday = 3;  // the first day of 1970
    // Day 0 gives (0 + 3) % 7 + 1 = 4, a Thursday, and day 4 gives 7 % 7 + 1 = 1, a Monday.
    return static_cast<int>(((Now() + OffsetFromUtc()) / day + thursday) % 7) + 1;
}

std::int64_t World::NextDay() const {
    const std::int64_t offset = OffsetFromUtc();
    // Rounds up in local time, then goes back to UTC. At midnight itself the result is the
    // following midnight, a whole day ahead.
    return ((Now() + offset) / day + 1) * day - offset;
}

// Null for an unknown gpId. The map never moves its entries, so the pointer stays valid while
// other players are added.
Json* World::Player(const std::string& gpId) {
    const auto found = players.find(gpId);
    if (found == players.end()) return nullptr;
    // A caller may hold a reference to a part of the player while others are added: with enough room reserved
    // it stays valid.
    constexpr std::size_t mostParts = 1000;
    found->second.get_ref<Json::object_t&>().reserve(mostParts);
    return &found->second;
}

Json* World::PlayerOf(const std::string& loginId, int areaId) {
    for (auto& [gpId, player] : players) {
        if (player["loginId"] == loginId && player["areaId"] == areaId) return &player;
    }
    return nullptr;
}

void World::Load() {
    const std::string& save = options.save;
    if (save.empty()) return;
    const bool hasOlder = fs::exists(Older(save));
    if (!fs::exists(save)) {
        // With neither file there, the world simply starts empty.
        if (hasOlder) GoBack();
        return;
    }
    try {
        Read(save);
    } catch (const std::runtime_error& error) {
        // Without a previous save the error leaves the constructor, so the server doesn't start
        // with an empty world and write that over the damaged file.
        if (!hasOlder) throw;
        const std::string damaged = save + ".damaged";
        fs::copy_file(save, damaged, fs::copy_options::overwrite_existing);
        std::cerr << error.what() << "\nIt is kept as " << damaged << std::endl;
        GoBack();
    }
}

// Replaces the save file by the previous one.
void World::GoBack() {
    const std::string older = Older(options.save), neighbour = Newer(options.save);
    // Read first: if the previous save is damaged too, this throws before any file is touched.
    Read(older);
    // Copied, not renamed, so that the previous save stays where it is.
    fs::copy_file(older, neighbour, fs::copy_options::overwrite_existing);
    fs::rename(neighbour, options.save);
    std::cerr << "All goes on from " << older << std::endl;
}

void World::Read(const std::string& path) {
    std::stringstream text;
    // A file that can't be opened leaves the text empty. Parsing then fails, and it is reported as
    // damaged.
    text << std::ifstream(path).rdbuf();
    try {
        const Json state = Json::parse(text.str());
        // Accounts and players must be there. The other keys may be absent and then keep their
        // defaults.
        state.at("accounts").get_to(accounts);
        state.at("players").get_to(players);
        if (state.contains("guilds")) state["guilds"].get_to(guilds);
        if (state.contains("wars")) state["wars"].get_to(wars);
        peakFinals = state.value("peakFinals", Json::object());
        wildBosses = state.value("wildBosses", Json::array());
        if (state.contains("heroComments")) state["heroComments"].get_to(heroComments);
        if (state.contains("winners")) state["winners"].get_to(winners);
        answered = state.value("answered", Json::array());
    } catch (const Json::exception& error) {
        throw std::runtime_error(path + " is damaged: " + error.what());
    }
}

bool World::Save() {
    // Compares the fields of SavedState only. `answered` isn't one of them: a change to it alone
    // causes no write, and it goes along with the next one.
    if (options.save.empty() || saved_ == *this) return true;
    const Json state = {{"accounts", accounts},
                        {"players", players},
                        {"guilds", guilds},
                        {"wars", wars},
                        {"peakFinals", peakFinals},
                        {"wildBosses", wildBosses},
                        {"heroComments", heroComments},
                        {"winners", winners},
                        {"answered", answered}};
    if (!WriteSave(options.save, state.dump(1))) {
        std::cerr << "The players can't be saved to " << options.save << std::endl;
        TellOfLoss();
        return false;
    }
    // Only after a successful write, so that after a failure the next call tries again.
    saved_ = *this;
    toldOfLoss_.clear();
    return true;
}

void World::TellOfLoss() {
    constexpr int broadcast = 6;
    static const Words warning = {
        "The game can't be saved, perhaps because the disk is full. What you do now may be lost!",
        "游戏无法保存，可能是磁盘已满。你现在的进度可能会丢失！"};
    for (const auto& [gpId, player] : players) {
        if (!isConnected(gpId)) toldOfLoss_.erase(gpId);  // the next login tells of it again
        if (!isConnected(gpId) || !toldOfLoss_.insert(gpId).second) continue;
        const Json line = {{"type", broadcast}, {"time", Now() * 1000}, {"message", warning.InAll()}};
        Tell(*this, gpId, NetCall::ON_SYNC_MESSAGE, Json::array({line}));
    }
}

}  // namespace lordward::server
