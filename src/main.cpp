/*
 * Keeps the saving thread alive until App::Run, which gets StartClient, has returned.
 */
#include "boot/startup/start_client.h"
#include "config/stored_file.h"
#include "engine/app/app.h"

int main(int count, char** arguments) {
    lordward::App::HearSignals();
    const lordward::SavingThread saving;
    return lordward::App::Run(count, arguments, &lordward::StartClient);
}
