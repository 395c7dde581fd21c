// The widgets that most panels use, in one include.
#pragma once

#include "engine/ui/button.h"
#include "engine/ui/grid.h"
#include "engine/ui/input.h"
#include "engine/ui/label.h"
#include "engine/ui/panel.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/sprite.h"
#include "engine/ui/table.h"
#include "engine/ui/texture_view.h"
#include "engine/ui/toggle.h"
#include "engine/ui/touch_listener.h"
#include "engine/ui/widget_tween.h"
