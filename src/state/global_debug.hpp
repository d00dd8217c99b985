/*
 * An empty class that holds no state and offers no operations.
 */
#pragma once

class GlobalDebug {};
