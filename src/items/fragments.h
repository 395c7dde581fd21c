#pragma once

namespace lordward {

// How many fragments make up the hero, the equipment or the heraldry that they belong to; 0 for other items.
int FragmentsNeeded(int itemId);

}  // namespace lordward
