import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from './useMyBoxes'

/** Whether what this member changes on an item, or makes as a new one, reaches the shop. */
export const useMayChangeItems = (): boolean => canDo(useMyBoxes(), 'catalog.write')
