#include "boot/startup/start_client.h"
#include "engine/app/app.h"

int main(int count, char** arguments) {
    lordward::App::HearSignals();
    return lordward::App::Run(count, arguments, &lordward::StartClient);
}
