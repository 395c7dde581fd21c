#pragma once

namespace lordward {

// Opens the campaign's windows, and answers what the battle and its windows ask about the campaign.
void StartCampaign();

}  // namespace lordward
