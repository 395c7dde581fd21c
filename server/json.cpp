#include "server/json_members.h"
