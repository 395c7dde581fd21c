#pragma once

namespace lordward {

// Reads all tables that a battle needs, where no client starts: for demos, tests and benchmarks.
void LoadBattleTables();

}  // namespace lordward
