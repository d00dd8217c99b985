#pragma once

class GlobalStoryEvent {};
