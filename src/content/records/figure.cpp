/*
 * Runs RECORDS over the figures from the inside out: node, type, root.
 */
#include "content/records/figure.hpp"

#include "records/tables.hpp"

RECORDS(FigureNode, FigureType, FigureRoot)
