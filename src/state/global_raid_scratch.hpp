#pragma once

class GlobalRaidScratch {};
