/*
 * A quiet line for those who may see a setting but not change it.
 */
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

export const OnlyOwner = () => (
  <Words tone="quiet">{tr('Only the owner or an admin can change this.')}</Words>
)
