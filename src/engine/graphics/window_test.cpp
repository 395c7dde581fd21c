/*
 * Feeds hand-made SDL events to a window on the dummy video driver and checks what successive
 * PollInput calls report about pointer and text. Events wait in a queue after Take, and a poll
 * stops after a click, so how the events fall into polls is part of what is tested. Positions go
 * in as pixels from the upper left corner and come out on a canvas with its origin in the middle
 * and y upwards.
 */
#include "engine/graphics/window.h"

#include <SDL.h>
#include <gtest/gtest.h>

#include <memory>

namespace lordward {
namespace {

void Point(Window& window, Uint32 type, int x, int y) {
    SDL_Event event{};
    event.type = type;
    // Motion and button data share memory in SDL_Event, so the coordinates must go into the member
    // that the type selects.
    if (type == SDL_MOUSEMOTION) {
        event.motion.x = x;
        event.motion.y = y;
    } else {
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
    }
    window.Take(event);
}

// In a slow frame the player may click, and the pointer may be elsewhere when the click is read.
TEST(WindowTest, AClickCountsWhereItHappened) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window("", 1280, 720);
    window.PollInput();
    Point(window, SDL_MOUSEMOTION, 320, 180);
    Point(window, SDL_MOUSEBUTTONDOWN, 320, 180);
    Point(window, SDL_MOUSEBUTTONUP, 320, 180);
    Point(window, SDL_MOUSEMOTION, 1200, 700);

    // The first poll ends at the press and the second at the release, so the two must run in this
    // order. At 1280 by 720, pixel (320, 180) becomes (320 - 640, 360 - 180) = (-320, 180).
    const InputState::Pointer pressed = window.PollInput().pointer, released = window.PollInput().pointer;
    EXPECT_TRUE(pressed.pressed && pressed.held && !pressed.released);
    EXPECT_TRUE(released.released && !released.held);
    for (const auto& pointer : {pressed, released}) EXPECT_EQ(pointer.position, glm::vec2(-320, 180));
    EXPECT_EQ(window.PollInput().pointer.position, glm::vec2(560, -340));
}

TEST(WindowTest, WhoLeavesTheWindowHoldsNothingThere) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window("", 1280, 720);
    window.PollInput();
    Point(window, SDL_MOUSEBUTTONDOWN, 320, 180);
    EXPECT_TRUE(window.PollInput().pointer.held);
    const std::unique_ptr<SDL_Window, decltype(&SDL_DestroyWindow)> other(
        SDL_CreateWindow("", 0, 0, 640, 360, 0), &SDL_DestroyWindow);
    SDL_Event event{};  // not every display tells of it
    event.type = SDL_WINDOWEVENT;
    event.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    window.Take(event);
    window.PollInput();  // the events after a click are for the next call
    EXPECT_FALSE(window.PollInput().pointer.held);
    Point(window, SDL_MOUSEBUTTONUP, 320, 180);
    EXPECT_FALSE(window.PollInput().pointer.released) << "that was no click";
}

TEST(WindowTest, AClickEndsWhatAnInputMethodIsComposing) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window("", 1280, 720);
    window.StartTextInput({{0, 0}, {100, 20}});
    window.PollInput();
    const auto type = [&](Uint32 type) {
        SDL_Event event{};
        event.type = type;
        (type == SDL_TEXTEDITING ? event.edit.text : event.text.text)[0] = 'x';
        window.Take(event);
    };
    type(SDL_TEXTEDITING);
    Point(window, SDL_MOUSEBUTTONDOWN, 320, 180);
    const InputState click = window.PollInput();
    EXPECT_TRUE(click.pointer.pressed);
    EXPECT_EQ(click.text + "|" + click.composition, "x|");

    window.StartTextInput({{0, 0}, {100, 20}});
    type(SDL_TEXTINPUT);
    EXPECT_EQ(window.PollInput().text, "") << "it comes late, to the next field";
    // The same text once more counts as real typing, since a late text is swallowed just once.
    type(SDL_TEXTINPUT);
    EXPECT_EQ(window.PollInput().text, "x");
}

TEST(WindowTest, WhatWasCopiedElsewhereCanBePasted) {
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    Window window("", 1280, 720);
    SDL_SetClipboardText("GIFT-2\r\n");
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDLK_v;
    event.key.keysym.mod = KMOD_LCTRL;
    window.Take(event);
    EXPECT_EQ(window.PollInput().text, "GIFT-2");

    // The key V of a Russian keyboard, which on some systems also types a letter.
    event.key.keysym.scancode = SDL_SCANCODE_V;
    // SDL names a printable key by its Unicode value, here a Cyrillic letter, so only the scancode
    // still tells that the key is V.
    event.key.keysym.sym = 0x43c;
    window.Take(event);
    SDL_Event typed{};
    typed.type = SDL_TEXTINPUT;
    typed.text.text[0] = 'm';
    window.Take(typed);
    const std::string pasted = window.PollInput().text;
    // Both polls are joined so that the letter would show whichever of them delivered it.
    EXPECT_EQ(pasted + window.PollInput().text, "GIFT-2");
}

}  // namespace
}  // namespace lordward
