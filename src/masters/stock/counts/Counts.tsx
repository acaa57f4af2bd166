/*
 * Starts a new stock count and lists those there are. The scope and, where one is needed, a chosen
 * category or godown make the request that start sends through book; a count that comes back is
 * opened at once through onOpen. The list below loads for itself, from the server when online and
 * else from what the phone keeps, and it marks the counts whose quantities still wait in the
 * counts file.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { eq, sortBy } from '#/store/clauses'
import { itemCategories } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dotted } from '#/ui/dotted'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { listCounts, startCount } from '../client'
import { readCounts } from '../countFile'
import { keptCounts } from '../countSheetStore'
import { ListRow } from '../inventory/parts/ListRow'
import { countName } from '../rules/countName'
import type { StockCount } from '../rules/countSheets'
import { useGodownChoice } from '../useGodownChoice'

type Scope = 'ALL' | 'CATEGORY' | 'GODOWN'

/**
 * isCounter changes only the closing words here; starting and opening a count work alike on both
 * sides.
 */
interface CountsProps {
  online: boolean
  /** At the counter, where nobody posts a count. */
  isCounter: boolean
  onOpen: (id: string) => void
}

/**
 * Gives the subcategories as well; they are dropped where the choices are made.
 */
const mainCategories = () => itemCategories.query(eq('deleted_at', null), sortBy('name'))

/** The stock counts of the shop, and the start of a new one. */
export function Counts({ online, isCounter, onOpen }: CountsProps) {
  const [scope, setScope] = useState<Scope>('ALL')
  // Holds the id of a category or of a godown, depending on scope; empty means that nothing is
  // chosen yet and keeps Start count disabled unless all items are counted.
  const [chosen, setChosen] = useState('')
  const { busy, problem, book } = useBooking({ form: 'start a count', doing: tr('count stock') })
  const categories = useQuery(mainCategories, [], ['name', 'parent_id'])
  const { godowns } = useGodownChoice('stock')
  // flatMap drops a category with a parent by giving an empty list for it: Drinks stays, Juice
  // under Drinks goes. Until the categories are read there are none to choose.
  const choices =
    scope === 'GODOWN'
      ? godowns.map(({ id, name }) => ({ key: id, label: name }))
      : (categories ?? []).flatMap(({ id, parentId, name }) =>
          parentId ? [] : { key: id, label: name },
        )

  const start = async () => {
    // Each scope sends only the id that belongs to it, and a count of all items sends none.
    const counted =
      scope === 'ALL'
        ? { scope }
        : scope === 'CATEGORY'
          ? { scope, categoryId: chosen }
          : { scope, godownId: chosen }
    const count = await book((keyed) => startCount(counted, keyed))
    // Without a count the screen stays, and a problem from book is shown under the button.
    if (count) onOpen(count.id)
  }
  return (
    <>
      <CannotSave form="POST /inventory/counts" />
      <Label>{tr('START A COUNT')}</Label>
      <Chips
        label={tr('START A COUNT')}
        items={[
          { key: 'ALL', label: tr('All items') },
          { key: 'CATEGORY', label: tr('One category') },
          ...(godowns.length > 1 ? [{ key: 'GODOWN' as const, label: tr('One godown') }] : []),
        ]}
        value={scope}
        onChange={(next) => {
          setScope(next)
          // The id of a category must not go out as a godownId, so a new scope starts without a
          // choice.
          setChosen('')
        }}
      />
      {scope !== 'ALL' && (
        <Chips
          label={scope === 'GODOWN' ? tr('One godown') : tr('One category')}
          items={choices}
          value={chosen}
          onChange={setChosen}
        />
      )}
      <Btn
        label={tr('Start count')}
        busy={busy}
        disabled={!online || (scope !== 'ALL' && !chosen)}
        onPress={() => void start()}
        style={styles.start}
      />
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Label>{tr('COUNTS')}</Label>
      <List online={online} onOpen={onOpen} />
      <Foot>
        {isCounter
          ? tr(
              'A count you have opened keeps working without signal. Counts are sent when you are back online. The owner checks the differences and posts them in Orvanta.',
            )
          : tr(
              'A count you have opened keeps working without signal. Counts are sent when you are back online; nothing changes your stock until you press Post adjustments.',
            )}
      </Foot>
    </>
  )
}

/**
 * Whatever is neither open nor posted reads as cancelled.
 */
const stateOf = ({ status }: StockCount): string =>
  status === 'OPEN' ? tr('Open') : status === 'POSTED' ? tr('Adjustments posted') : tr('Cancelled')

function List({ online, onOpen }: Pick<CountsProps, 'online' | 'onOpen'>) {
  const counts = useLoad<readonly StockCount[]>(
    async () => (online ? (await listCounts()).items : keptCounts()),
    [online],
  )
  /** Without an answer, those that this phone can go on with. */
  const { data: kept = [] } = useLoad(keptCounts, [])
  // Keyed by count id; an entry there is enough for the mark, whatever its quantities.
  const { data: waiting } = useLoad(async () => (await readCounts()).pending, [])
  const { data, error, reload } = counts
  // Loaded data wins over an error. After a failure the kept counts stand below the message;
  // undefined means that neither has come and shows as reading, while an empty list says there are
  // none only if nothing failed.
  const listed = data ?? (error ? kept : undefined)
  return (
    <>
      {error && !data ? (
        <ScreenState loading={false} error={error} onRetry={() => void reload()} />
      ) : null}
      {listed?.length === 0 && !error && <Foot>{tr('No stock count yet.')}</Foot>}
      {!listed && <Foot>{tr('Reading…')}</Foot>}
      {listed && listed.length > 0 && (
        <Card flush>
          {listed.map((count, at) => (
            <ListRow
              key={count.id}
              name={countName(count.name)}
              facts={dotted([
                stateOf(count),
                count.lineCount
                  ? trf('{0} of {1} counted', count.countedCount ?? 0, count.lineCount)
                  : null,
                waiting?.[count.id] && tr('counts waiting to send'),
              ])}
              value=""
              isFirst={at === 0}
              isLast={at === listed.length - 1}
              onPress={() => onOpen(count.id)}
            />
          ))}
        </Card>
      )}
    </>
  )
}

const styles = StyleSheet.create({ start: { marginTop: 12, marginBottom: 16 } })
