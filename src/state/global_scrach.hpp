#pragma once

class GlobalScrach {};
