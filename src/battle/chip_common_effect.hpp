/*
 * Declares an empty class, which holds no data of its own.
 */
#pragma once

class ChipCommonEffect {};
