/*
 * Runs a campaign of chapters whose waves are won in order, with a line-up that must meet a
 * changing condition. Start checks the line-up and stores the battle's id; End accepts a result
 * for that id and records the wave. With its last wave, Pass points to the next chapter, but
 * EndStarDay creates that chapter's record, so it can't be fought before the next day. The last
 * chapter has no successor: EndStarDay empties it after a day on which it was passed. The
 * functions share the player's starChapter record.
 */
#include <algorithm>
#include <set>

#include "campaign/star_battlefield/line_up_condition.h"
#include "game_config_hero.pb.h"
#include "game_config_star_chapter.pb.h"
#include "game_config_star_chapter_condition.pb.h"
#include "game_config_star_chapter_wave.pb.h"
#include "net/codes/campaign.h"
#include "server/requests/activities/activities.h"
#include "server/requests/campaign/campaign.h"
#include "server/table_rows.h"
#include "ui/navigation/wnd_type.h"

namespace lordward::server {
namespace {

// Refuses a chapter without a record, a claim before the chapter is passed, and a new condition
// after it.
constexpr int closed = 8801;

Json& State(const Session& session) { return session.Player()["starChapter"]; }

// The waves are the ids of those won, in order, so their number is the progress. canRecvRepeat
// becomes 1 only when the last chapter is passed, and stays so.
Json NewChapter(std::int64_t id) {
    return {{"chapterId", id},
            {"waves", Json::array()},
            {"recvChapter", 0},
            {"recvRepeat", 0},
            {"canRecvRepeat", 0}};
}

// The record of an open chapter; null if the chapter is closed.
Json* Chapter(const Session& session, std::int64_t id) {
    return FindBy(State(session)["chapterInfo"], "chapterId", id);
}

Json& OpenChapter(const Session& session, std::int64_t id) {
    Json* chapter = Chapter(session, id);
    if (!chapter) throw Refusal{closed};
    return *chapter;
}

// Relies on the table's order: its final row has to be the last chapter.
bool IsLast(const World& world, std::int64_t chapterId) {
    const auto& chapters = Rows<GameConfigStarChapter>(world).root();
    return !chapters.empty() && chapters.rbegin()->chapterid() == chapterId;
}

StarChapterEntity ChapterRow(const World& world, const Json& chapter) {
    return Row<GameConfigStarChapter>(
        world, [&](const auto& row) { return row.chapterid() == chapter["chapterId"]; });
}

// Compares numbers, not ids. That is enough because End accepts waves strictly in order: with four
// rows, three won waves don't pass the chapter and four do.
bool IsPassed(const World& world, const Json& chapter) {
    const auto& waves = Rows<GameConfigStarChapterWave>(world).root();
    const auto count = std::count_if(waves.begin(), waves.end(), [&](const auto& wave) {
        return wave.chapterid() == chapter["chapterId"];
    });
    return chapter["waves"].size() >= static_cast<std::size_t>(count);
}

// Whether a line-up meets this round's condition.
bool MeetsCondition(const Session& session, const Json& team) {
    using Type = StarBattlefieldType;
    const auto* condition = FindRow<GameConfigStarChapterCondition>(
        session.world, [&](const auto& row) { return row.id() == State(session)["conditionId"]; });
    // Without a row for the condition, every line-up will do.
    if (!condition) return true;
    const int type = condition->type();
    const auto number = [condition](int place) {
        return place < condition->conditionpara_size() ? condition->conditionpara(place) : 0;
    };
    // A row holds the limit and then the trait. CanNotSpecialType has the trait alone, in the
    // first place, and its limit is 0: not one hero may have it.
    const int limit = type == Type::CanNotSpecialType ? 0 : number(0);
    const int trait = number(type == Type::CanNotSpecialType ? 0 : 1);
    int count = 0;
    std::set<int> camps;
    for (const Json& id : team) {
        const auto* hero =
            FindRow<GameConfigHero>(session.world, [&](const auto& row) { return row.id() == id; });
        // Empty bases hold 0, which has no hero's row, and so don't count.
        if (!hero) continue;
        camps.insert(hero->camp());
        const bool isByAttack = type == Type::AtMostAttackTypeNum || type == Type::AtLeastAttackTypeNum;
        const bool isByQuality = type == Type::AtMostQualityNum || type == Type::AtLeastQualityNum;
        // By quality, the heroes below the given one are counted, not those equal to it.
        count += isByAttack    ? hero->damagetype() == trait
                 : isByQuality ? int(hero->quality()) < trait
                               : hero->camp() == trait;
    }
    // These types ask how many different camps there are, whatever the trait: heroes of camps 1, 1
    // and 3 make 2.
    if (type == Type::AtMostTypeNum || type == Type::AtLeastTypeNum) count = int(camps.size());
    const bool isLeast = type == Type::AtLeastSpecialTypeNum || type == Type::AtLeastTypeNum ||
                         type == Type::AtLeastAttackTypeNum || type == Type::AtLeastQualityNum;
    // With a limit of 3 and a count of 2, "at most" is met and "at least" isn't. An empty line-up
    // therefore meets each "at most".
    return isLeast ? count >= limit : count <= limit;
}

// The heroes for the next map. Bases that the map hasn't got are left out.
Json TeamFor(const Session& session, const Json& chapter) {
    Json team = ChosenTeam(session.Player(), State(session)["embattle"]);
    // The next map is the one after the waves won: with two won it's wave 3. If none is left, no
    // row is found and the line-up stays whole. Otherwise bases are dropped from the end until
    // there are as many as towers.
    const auto* wave = FindRow<GameConfigStarChapterWave>(session.world, [&](const auto& row) {
        return row.chapterid() == chapter["chapterId"] &&
               row.id() == static_cast<int>(chapter["waves"].size()) + 1;
    });
    while (wave && std::cmp_greater(team.size(), wave->tower_size())) team.erase(team.size() - 1);
    return team;
}

void Start(Session& session, const Json&, Reply& out) {
    Json& player = session.Player();
    // The condition is checked on the shortened line-up, so a hero on a base that the map lacks
    // neither helps nor harms. A current chapter that opens tomorrow has no record yet and is
    // refused here.
    const Json team = TeamFor(session, OpenChapter(session, State(session)["currChapterId"]));
    if (!MeetsCondition(session, team)) throw Refusal{BadRequest};
    // End compares the submitted battle with this id.
    player["starBattle"] = BeginBattle(player, team, out);
}

// Ends a chapter; the next one opens on the next day.
void Pass(Session& session, Json& chapter, Reply& out) {
    // End holds a reference to the chapter while this runs, so no record may be added to
    // chapterInfo here. For a chapter before the last, only the number moves on: after chapter 1,
    // currChapterId is 2 while chapter 2 has no record.
    const std::int64_t id = chapter["chapterId"];
    if (IsLast(session.world, id)) {
        chapter["canRecvRepeat"] = 1;
    } else {
        State(session)["currChapterId"] = id + 1;
        out.Push(NetCall::ON_UPDATE_STAR_BATTLEFIELD_INFO, {{"currChapterId", id + 1}});
    }
}

void End(Session& session, const Json& in, Reply& out) {
    Json& player = session.Player();
    // The check for null comes first, so that a result without a battle is refused whatever id it
    // carries.
    if (player["starBattle"].is_null() || player["starBattle"] != in.at("battleId"))
        throw Refusal{BadRequest};
    // A defeat uses up the battle as well; the same id can't be submitted twice.
    player["starBattle"] = nullptr;
    Json& chapter = OpenChapter(session, Number(in, "chapterId", 1, 1000));
    const auto id = Number(in, "waveId", 1, 1000);
    // After two won waves only wave 3 is accepted. This keeps the list free of gaps and
    // duplicates, on which IsPassed and TeamFor rely.
    if (id != static_cast<std::int64_t>(chapter["waves"].size()) + 1) throw Refusal{BadRequest};
    const auto wave = Row<GameConfigStarChapterWave>(session.world, [&](const auto& row) {
        return row.id() == id && row.chapterid() == chapter["chapterId"];
    });
    std::vector<Item> won;
    const bool isWin = Number(in, "isWin", 0, 1) == 1;
    if (isWin) {
        won = Price(wave.rewardinfo());
        // The wave has to be stored before IsPassed counts it, and Pass has to run before the
        // chapter is sent, so that the client gets the new canRecvRepeat.
        chapter["waves"].push_back(id);
        if (IsPassed(session.world, chapter)) Pass(session, chapter, out);
        out.Give(player, won, false);
        out.Push(NetCall::ON_UPDATE_STAR_BATTLEFIELD_CHAPTER_INFO, Json::array({chapter}));
    }
    // Sent after a defeat, too, with an empty list of rewards.
    out.Push(NetCall::ON_STAR_BATTLEFIELD_BATTLE_RESULT,
             {{"isWin", isWin ? 1 : 0}, {"rewardInfo", RewardList(won)}});
}

void NewCondition(Session& session) {
    const auto& rows = Rows<GameConfigStarChapterCondition>(session.world).root();
    if (rows.empty()) return;
    Json& condition = State(session)["conditionId"];
    // The present condition goes into the draw, and the reference then stores the drawn one in its
    // place. An empty table leaves the condition as it is.
    condition = DrawOther(session.world, rows, condition)->id();
}

void ChangeCondition(Session& session, const Json&, Reply& out) {
    Json& state = State(session);
    const Json& chapter = OpenChapter(session, state["currChapterId"]);
    // This concerns the last chapter, which stays the current one after it was passed. After the
    // others, the current chapter has no record yet, and OpenChapter has already refused.
    if (IsPassed(session.world, chapter)) throw Refusal{closed};
    const std::size_t count = state["conditionRefreshCount"];
    if (count >= static_cast<std::size_t>(NumberSetting(session.world, "starConditionRefreshMaxCount"))) {
        throw Refusal{DailyLimit};
    }
    // The price depends on the number of changes made before this one today, so the count is
    // raised only afterwards.
    out.Take(session.Player(), {{Diamonds, NextPrice(session.world, "starConditionRefreshCost", count)}});
    state["conditionRefreshCount"] = count + 1;
    NewCondition(session);
    out.Push(NetCall::ON_UPDATE_STAR_BATTLEFIELD_INFO,
             {{"conditionId", state["conditionId"]}, {"conditionRefreshCount", count + 1}});
}

// Pays the chapter's own reward first. The last chapter also has a reward for each day.
void PayChapter(Session& session, const Json& in, Reply& out) {
    Json& chapter = OpenChapter(session, Number(in, "chapterId", 1, 1000));
    if (!IsPassed(session.world, chapter)) throw Refusal{closed};
    const auto row = ChapterRow(session.world, chapter);
    // One request pays one reward. When the last chapter is passed for the first time, the first
    // claim pays the chapter's reward, the second the daily one, and the third is refused.
    if (chapter["recvChapter"] == 0) {
        chapter["recvChapter"] = 1;
        out.Give(session.Player(), Price(row.chapterreward()));
    } else if (chapter["canRecvRepeat"] == 1 && chapter["recvRepeat"] == 0) {
        chapter["recvRepeat"] = 1;
        out.Give(session.Player(), Price(row.repeatreward()));
    } else {
        throw Refusal{AlreadyReceived};
    }
    out.Push(NetCall::ON_UPDATE_STAR_BATTLEFIELD_CHAPTER_INFO, Json::array({chapter}));
}

// Begins the last chapter anew, as on each day. Rewards that the player hasn't claimed come by mail.
void Reopen(Session& session, Json& chapter) {
    // The chapter must be passed and have canRecvRepeat set, as EndStarDay checks; otherwise
    // rewards would be mailed that weren't earned.
    const auto row = ChapterRow(session.world, chapter);
    std::vector<Item> left;
    if (chapter["recvChapter"] == 0) left = Price(row.chapterreward());
    if (chapter["recvRepeat"] == 0) {
        for (const Item& item : Price(row.repeatreward())) AddItem(left, item);
    }
    WriteLeft(session, WndType::StarBattlefield, left);
    // The chapter's own reward was claimed or has just been mailed, so it's marked as received and
    // can't be paid again. With no waves, the chapter no longer counts as passed.
    chapter.update({{"recvChapter", 1}, {"waves", Json::array()}});
}

}  // namespace

// Ends the day for the condition and the chapters. Progress in an unfinished chapter is kept.
void EndStarDay(Session& session) {
    Json& state = State(session);
    state.update({{"conditionRefreshCount", 0}, {"refreshTime", session.world.NextDay()}});
    NewCondition(session);
    const std::int64_t current = state["currChapterId"];
    // The record is missing when Pass has moved on since the last change of day. It's added before
    // the loop, as a push could move the entries that the loop walks through.
    if (!Chapter(session, current)) state["chapterInfo"].push_back(NewChapter(current));
    for (Json& chapter : state["chapterInfo"]) {
        if (chapter["canRecvRepeat"] == 1 && IsPassed(session.world, chapter)) Reopen(session, chapter);
        // Cleared after Reopen, which reads it to see whether the daily reward was claimed. The
        // other way round, a claimed reward would be mailed again.
        chapter["recvRepeat"] = 0;
    }
}

// A function, not a plain value, because refreshTime depends on the world's clock. The current
// chapter 1 must have its record from the start, as Start looks it up.
const AtFirst atFirst([](const World& world) -> Json {
    return {
        {"starChapter",
         {{"chapterInfo", Json::array({NewChapter(1)})},
          {"embattle", FirstTeam()},
          {"conditionId", 5},
          {"conditionRefreshCount", 0},
          {"refreshTime", world.NextDay()},
          {"currChapterId", 1}}},
        {"starBattle", nullptr},
    };
});

const Requests requests([](RequestTable& on) {
    on(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_INFO) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_LOAD_STAR_BATTLEFIELD_INFO, State(session));
    };
    on(NetProtocol::ON_STAR_BATTLEFIELD_EMBATTLE, "teamInfo:list") = [](Session& session, const Json& in,
                                                                        Reply&) {
        KeepTeam(State(session)["embattle"], ReadTeam(session.Player(), in.at("teamInfo")));
    };
    // Sends the line-up with all its bases; only Start leaves out those that the next map lacks.
    on(NetProtocol::ON_LOAD_STAR_BATTLEFIELD_EMBATILE) = [](Session& session, const Json&, Reply& out) {
        out.Push(NetCall::ON_LOAD_STAR_BATTLEFIELD_EMBATILE,
                 ChosenTeam(session.Player(), State(session)["embattle"]));
    };
    on(NetProtocol::ON_STAR_BATTLEFIELD_BATTLE, "", WndType::StarBattlefield) = Start;
    on(NetProtocol::ON_SUBMIT_STAR_BATTLEFIELD_RESULT, "waveId chapterId isWin battleId:text") = End;
    on(NetProtocol::ON_STAR_BATTLEFIELD_REFRESH_CONDITION) = ChangeCondition;
    on(NetProtocol::ON_STAR_BATTLEFIELD_GET_PASS_REWARD, "chapterId") = PayChapter;
});

}  // namespace lordward::server
