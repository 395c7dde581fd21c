// All of GameUtil: functions that turn ids, kinds and values into texts, pictures and colours.
#pragma once

#include "ui/controls/red_point.h"
#include "ui/display/attribute_texts.h"
#include "ui/display/battle_power.h"
#include "ui/display/button_looks.h"
#include "ui/display/colors.h"
#include "ui/display/game_texts.h"
#include "ui/display/hero_texts.h"
#include "ui/display/icon_atlases.h"
#include "ui/display/item_icons.h"
#include "ui/display/item_texts.h"
#include "ui/display/number_texts.h"
#include "ui/display/stars.h"
#include "ui/navigation/function_red_point.h"
