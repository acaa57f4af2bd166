/*
 * Shows who has paid for a month and who has not, with chips for the month and the area.
 * `CollectionTab` loads the sheet of the chosen month; `Sheet` narrows it to the chosen area, and
 * the total, the papers, the reminders and the rows follow from that one list. Taking money sets
 * `door`, which opens the receipt form. Month, area and receipt book are kept by `useVisitState`,
 * the open door only as long as the sheet is on the screen.
 */
import { useState } from 'react'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { FormSheet } from '#/desks/kit/FormSheet'
import { useMayDo } from '#/desks/kit/useMaySend'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { addMonths } from '#/sell/bill/rules/instalments'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { listReceiptBooks } from '../../cable/client'
import { ReceiptForm, SENDS } from '../../cable/parts/ReceiptForm'
import { collectionList } from '../../client'
import { collectionHtml, collectionText, sheetTotal } from '../../papers/collectionSheet'
import { feeText, remindText, sheetWords } from '../../parts/memberTexts'
import { RemindAll } from '../../parts/RemindAll'
import { tellPrinted } from '../../parts/tellPrinted'
import type { CollectionRow, CollectionSheet } from '../../rules/fees'
import { CollectionAreas } from './CollectionAreas'
import { Hint } from '../../parts/Hint'

interface CollectionTabProps {
  shop: string
  onOpen: (enrolmentId: string) => void
}

/** The first days of this month and the two before it. */
const lastMonths = (): string[] =>
  [0, 1, 2].map((back) => addMonths(`${todayIso().slice(0, 7)}-01`, -back))

/** "Mar 2027", as this language has it. */
const monthName = (firstDay: string): string =>
  fmtDay(firstDay)
    .replace(/^\D*\d+/, '')
    .trim()

const ALL = 'all'
const NO_AREA = 'none'
/**
 * The prefix keeps an area's name apart from the two fixed keys: an area called 'all' gets 'in
 * all', and no area at all gets 'none'.
 */
const keyOf = (area: string | null): string => (area === null ? NO_AREA : `in ${area}`)

/** Who has paid a month and who has not, for whoever goes from door to door. */
export function CollectionTab({ shop, onOpen }: CollectionTabProps) {
  const [months] = useVisitState('collection months', lastMonths)
  // A first day like '2027-03-01', the same form as the values of the chips; the request gets just
  // '2027-03'.
  const [month, setMonth] = useVisitState('collection month', () => months[0] ?? '')
  const [area, setArea] = useVisitState<string>('collection area', () => ALL)
  const load = useLoad(() => collectionList(month.slice(0, 7)), [month])
  return (
    <>
      <Chips
        options={months.map((one) => [one, monthName(one)] as const)}
        value={month}
        onChange={(next) => {
          // Another month may not have the area that was chosen, so the choice goes back to all.
          setMonth(next)
          setArea(ALL)
        }}
      />
      <Answer load={load}>
        {(sheet) =>
          sheet.total === 0 ? (
            <EmptyState
              title={tr('No subscribers yet.')}
              body={tr('Try another word, or another filter above.')}
            />
          ) : (
            <Sheet sheet={sheet} shop={shop} onOpen={onOpen} area={area} onArea={setArea} />
          )
        }
      </Answer>
    </>
  )
}

/** Whoever has a bill to pay is asked for that, and not told when the next one comes. */
const reminderOf = (row: CollectionRow, shop: string): string =>
  row.billState === 'due' ? feeText(row, shop) : remindText(row, shop)

interface SheetProps extends CollectionTabProps {
  sheet: CollectionSheet
  area: string
  onArea: (area: string) => void
}

function Sheet({ sheet, shop, onOpen, area: asked, onArea }: SheetProps) {
  // Both counts are for the whole sheet and stay the same whichever area is chosen.
  const { areas, unpaid, total } = sheet
  // A kept key may match no area of this sheet; then all areas are shown and the chips stand on
  // ALL.
  const chosen = areas.find((one) => keyOf(one.area) === asked)
  const shown = chosen ? [chosen] : areas
  const nameOf = (area: string | null) => area ?? tr('No area')
  // Asked for the areas shown, not for the whole sheet; on null the line with the total is left
  // out.
  const duePaise = sheetTotal(sheet, shown)
  // Decides two things: without it the books are not loaded, and the rows offer no way to take
  // money.
  const mayTake = useMayDo(SENDS)
  // Read here, they are on the phone at doors without a signal.
  const books = useLoad(mayTake ? listReceiptBooks : null).data?.items ?? []
  // The row whose money is being taken; null means that the form is closed.
  const [door, setDoor] = useState<CollectionRow | null>(null)
  // Kept outside the form, so the book chosen at one door is there at the next. The id is looked
  // up among the loaded books before use, and one that is not found goes as undefined.
  const [bookId, setBook] = useVisitState<string | undefined>('book at the door', () => undefined)
  const name = door?.customerName ?? '—'
  // The rows not yet paid within the areas shown, so the number on the button and the messages
  // follow the area chosen.
  const open = shown.flatMap(({ rows }) => rows.filter(({ billState }) => billState !== 'paid'))
  return (
    <>
      {areas.length > 1 && (
        <Chips
          options={[
            [ALL, tr('All areas')],
            ...areas.map(({ area }) => [keyOf(area), nameOf(area)] as const),
          ]}
          value={chosen ? asked : ALL}
          onChange={onArea}
        />
      )}
      <Hint>{trf('{0} of {1} not paid this month', unpaid, total)}</Hint>
      {duePaise !== null && (
        <Body strong>{`${tr('Total to collect')}: ${formatPaise(duePaise)}`}</Body>
      )}
      {/* The group without an area has no name that the papers could be asked for. */}
      <Papers sheet={{ ...sheet, areas: shown }} shop={shop} />
      <RemindAll
        label={trf('Remind all ({0})', open.length)}
        title={chosen ? trf('Remind all — {0}', nameOf(chosen.area)) : tr('Remind all')}
        items={open.map((row) => ({
          key: row.id,
          name: row.customerName || '—',
          phone: row.reminderPhone ?? row.customerPhone,
          text: reminderOf(row, shop),
        }))}
      />
      <CollectionAreas
        areas={shown}
        nameOf={nameOf}
        onOpen={onOpen}
        reminderOf={(row) => reminderOf(row, shop)}
        onTake={mayTake ? setDoor : undefined}
      />
      {door && (
        <FormSheet title={name} onClose={() => setDoor(null)}>
          <ReceiptForm
            books={books}
            door={{
              enrolmentId: door.id,
              amountPaise: door.balanceDuePaise,
              bookId: books.find(({ id }) => id === bookId)?.id,
              onBook: setBook,
              tell: (result) => alert(name, result),
            }}
          />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Gets a sheet whose areas are already cut to the choice, so both papers are made from the areas
 * on the screen.
 */
function Papers({ sheet, shop }: { sheet: CollectionSheet; shop: string }) {
  async function print(): Promise<void> {
    tellPrinted(
      await printSheetHtml(collectionHtml(sheet, '', sheetWords(), shop, formatPaise)),
      tr('Could not print'),
      tr('This phone cannot print from here. Use Share sheet.'),
    )
  }
  // A share that fails or is broken off ends quietly.
  const share = () =>
    shareText(collectionText(sheet, '', sheetWords(), shop, formatPaise)).catch(() => undefined)
  return (
    <BtnRow>
      <Btn flex={1} kind="ghost" label={tr('Print sheet')} onPress={() => void print()} />
      <Btn flex={1} kind="ghost" label={tr('Share sheet')} onPress={() => void share()} />
    </BtnRow>
  )
}
