import { tr, trc } from '#/i18n/tr'
import { profileFor } from '#/trade/rules/profileFor'
import type { RoleTemplate, TeamInvitation, TeamMember } from '#/settings/team/client'
import {
  ACCESS_PRESETS,
  inviteOptionLabel,
  offeredPresets,
  presetBoxesFor,
  SAVED_PRESET_PREFIX,
} from '#/settings/team/rules/accessPresets'
import { withNeeds } from '#/settings/team/rules/toggleBox'
import { usualBoxes } from '#/settings/team/rules/usualBoxes'

/** What can be chosen for a person: a ready-made option, or one that the shop saved itself. */
export interface AccessOption {
  id: string
  label: string
  description: string
  role: string
  boxes: readonly string[]
}

interface Asker {
  myRole: string | null
  trade: string | null
  sections: readonly string[] | undefined
}

/** These mean the same in every trade. */
const WHOLE = new Set(['custom', 'manager'])

/** Without what its role may do, a cashier who may also cancel bills could not make one. */
const boxesOf = ({ baseRole, permissions, addsToRole }: RoleTemplate) =>
  withNeeds([...(addsToRole ? usualBoxes(baseRole) : []), ...permissions])

const savedId = ({ id }: RoleTemplate): string => SAVED_PRESET_PREFIX + id

export function accessOptions(
  templates: readonly RoleTemplate[],
  { myRole, trade, sections }: Asker,
): AccessOption[] {
  const ofTrade = profileFor(trade, sections).rolePresets
  const presets = offeredPresets(myRole, ofTrade, sections).map((preset) => ({
    ...preset,
    boxes:
      preset.ownerOnly || WHOLE.has(preset.id) ? preset.boxes : presetBoxesFor(preset.boxes, trade),
  }))
  const saved = templates
    .filter(
      ({ status, baseRole }) =>
        status === 'approved' && (baseRole !== 'admin' || myRole === 'owner'),
    )
    .map((template) => ({
      id: savedId(template),
      label: template.name,
      description: template.description ?? '',
      role: template.baseRole,
      boxes: boxesOf(template),
    }))
  return [...presets, ...saved]
}

const isSaved = ({ id }: Pick<AccessOption, 'id'>): boolean => id.startsWith(SAVED_PRESET_PREFIX)

/** In the user's language. What a shop called its own option is nobody's to translate. */
export const labelOf = (option: Pick<AccessOption, 'id' | 'label'>): string =>
  isSaved(option) ? option.label : trc('access', option.label)

export const descriptionOf = (option: AccessOption): string =>
  isSaved(option) ? option.description : tr(option.description)

/** What somebody was given, as the team list calls it; null for what the shop no longer has. */
export function chosenLabel(
  { access }: Pick<TeamMember, 'access'>,
  options: readonly AccessOption[],
): string | null {
  const option = [...options, ...ACCESS_PRESETS].find(({ id }) => id === access?.preset)
  return option ? labelOf(option) : null
}

/** What an invitation is for, if that has a name. A template counts here before it is approved, too. */
export function invitedAs(
  { accessPreset }: Pick<TeamInvitation, 'accessPreset'>,
  templates: readonly RoleTemplate[],
): string | undefined {
  const preset = inviteOptionLabel(accessPreset ?? '')
  if (preset) return trc('access', preset)
  return templates.find((template) => savedId(template) === accessPreset)?.name
}
