import type { PreparedOf } from '#/assistant/rules/preparedAction'
import type { Shop } from '../../../frame/shop'
import { type Asked, cannot, drafting, propose, say, type Work } from '../Asked'
import { itemNamed, partyNamed } from '../read/byName'
import { textIn } from '../read/openFields'
import { runsOf, soundsOf, textOf } from '../read/runs'

interface SaidRecord {
  recordType: string | undefined
  target: string | undefined
}

/** How many bills name it, of customers and of suppliers. */
function billsWith(shop: Shop, id: string): number {
  return (
    shop.row<{ n: number }>(
      `SELECT count(*) AS n FROM records
       WHERE business_id = :business AND kind IN ('invoice', 'purchaseBill') AND instr(data, :id) > 0`,
      { id: `"${id}"` },
    )?.n ?? 0
  )
}

function recordTypeOf({ said, names }: Asked, target: string | undefined): string | undefined {
  if (said.has('customer')) return 'customer'
  if (said.has('supplier')) return 'supplier'
  if (said.has('item')) return 'item'
  const run = runsOf(said).find(({ words }) => textOf(words) === target)
  if (!run) return undefined
  const isParty = names.parties.find(soundsOf(run.words)).length > 0
  return isParty ? 'customer' : 'item'
}

export const deleteRecord: Work = drafting<SaidRecord>({
  action: 'delete_record',
  boxes: ['catalog.write', 'contacts.delete'],
  fits: ({ said, names }) =>
    said.has('remove') &&
    !said.has('bill', 'staff', 'stock') &&
    runsOf(said).some(
      ({ words }) =>
        said.has('customer', 'supplier', 'item') ||
        names.parties.find(soundsOf(words)).length > 0 ||
        names.items.find(soundsOf(words)).length > 0,
    ),
  read: (asked) => {
    const [run] = runsOf(asked.said)
    const target = run && textOf(run.words)
    return { target, recordType: recordTypeOf(asked, target) }
  },
  opened: (fields) => ({
    recordType: textIn(fields, 'recordType'),
    target: textIn(fields, 'target'),
  }),
  about: ({ target }) => target,
  build: (asked, { recordType = 'customer', target }) => {
    const isItem = recordType === 'item'
    if (!asked.can(isItem ? 'catalog.write' : 'contacts.delete')) return cannot(asked, 'notAllowed')
    const { one, ask } = isItem ? itemNamed(asked, target) : partyNamed(asked, target)
    const name = one && ('party' in one ? one.party.displayName : one.name)
    const used = one ? billsWith(asked.shop, one.id) : 0
    const prepared: PreparedOf<'delete_record'> = {
      action: 'delete_record',
      need: one ? [] : ['target'],
      checks: [],
      recordType,
      target: one && name ? { id: one.id, name } : null,
      spokenTarget: target ?? null,
      inUse: one ? { bills: used } : null,
    }
    return propose(
      asked,
      prepared,
      ask ?? (used > 0 && name ? say(asked, 'inUse', name, used) : say(asked, 'check')),
    )
  },
})
