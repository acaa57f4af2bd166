import { kindsFor } from '#/desks/jobs/rules/kindsFor'
import { posOffered } from '#/sell/till/rules/counterOffer'
import { TRADE_WORDS } from '#/trade/data/words'
import { GROUP_PICTURES } from '#/trade/data/pictures'
import type { PictureName } from '#/ui/surfaces/pictures'
import type { ScreenTemplate } from '#/trade/rules/screenTemplate'
import { rowOn } from '#/trade/rules/templateFor'
import { enrolWordsFor } from '#/trade/rules/tradeWordsFor'
import { mayManageCa } from '#/settings/team/rules/grants'
import { mayRestoreArchive } from './archives'
import { MANAGE_GROUPS, type ManageRow } from './manageGroups'

type Role = string | null

export interface MenuRow {
  key: ManageRow['key']
  /** English; whoever shows it passes it to `tr`. */
  label: string
  ownerOnly: boolean
}

export interface MenuGroup {
  /** Its place in the whole table, whatever a shop does not see. */
  id: string
  title: string
  picture: PictureName
  /** As long as nobody has turned it. */
  startsOpen: boolean
  rows: MenuRow[]
}

/** With more of them open, the rest of the menu would be a long way down. */
const MOST_DESKS_OPEN = 2

const ADMIN_ROWS = ['caAccess', 'mergeDuplicates', 'customFields']

/** As long as the role is not known, nobody is kept out: the server has the last word. */
const isClosed = (key: string, role: Role): boolean =>
  (key === 'oldBusiness' && role !== null && !mayRestoreArchive(role)) ||
  (ADMIN_ROWS.includes(key) && !mayManageCa(role))

/** After the only kind of jobs that a shop takes; the row's own words for several. */
function jobOrdersLabel(template: ScreenTemplate, sections: readonly string[]): string | null {
  const [kind, ...others] = kindsFor(template.key, sections)
  if (others.length > 0) return null
  return kind === 'TAILOR' ? 'Tailoring orders' : kind === 'EVENT' ? 'Event bookings' : null
}

function labelOf(
  { key, label, word, vword }: ManageRow,
  template: ScreenTemplate,
  sections: readonly string[],
): string {
  const { words } = template
  const special =
    key === 'jobOrders'
      ? jobOrdersLabel(template, sections)
      : key === 'memberships'
        ? enrolWordsFor(sections).list
        : null
  if (special) return special
  if (word) return words[word]
  return vword && words[vword] !== TRADE_WORDS.other[vword] ? words[vword] : label
}

/** The menu of a shop, for one of its members. `opens` tells which rows lead somewhere. */
export function manageMenu(
  template: ScreenTemplate,
  sections: readonly string[],
  role: Role,
  opens: (key: ManageRow['key']) => boolean,
): MenuGroup[] {
  const isOn = (key: ManageRow['key']) =>
    key === 'posSettings' ? posOffered(template.key, sections) : rowOn(template, key)
  const groups = MANAGE_GROUPS.map((group, place) => ({
    ...group,
    id: String(place),
    rows: group.rows.filter(({ key }) => isOn(key) && opens(key)),
  })).filter(({ rows }) => rows.length > 0)
  const desks = groups.filter(
    ({ desk, rows }) => desk && (desk === true || rows.some(({ key }) => desk.includes(key))),
  )
  return groups.map((group) => {
    const { id, key, title, word, startsOpen = false, rows } = group
    return {
      id,
      picture: GROUP_PICTURES[key],
      title: word ? template.words[word] : title,
      startsOpen: startsOpen || (desks.length <= MOST_DESKS_OPEN && desks.includes(group)),
      rows: rows.map((row) => ({
        key: row.key,
        label: labelOf(row, template, sections),
        ownerOnly: isClosed(row.key, role),
      })),
    }
  })
}
