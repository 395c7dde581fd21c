#include "engine/app/app.h"
#include "engine/templates/templates.h"

int main(int count, char** arguments) {
    return lordward::App::Run(count, arguments, [] { lordward::Templates::Create("DemoPanel"); });
}
