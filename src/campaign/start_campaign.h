#pragma once

namespace lordward {

// Answers what the battle and its windows ask about the campaign.
void StartCampaign();

}  // namespace lordward
