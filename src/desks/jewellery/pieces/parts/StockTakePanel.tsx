/*
 * Compares the weight of a tray, or of all tagged pieces, with the books, and lists the counts
 * saved earlier. The book weights are loaded first, and the weighing form appears only if there
 * are pieces to weigh. A comparison is asked for with the typed values, and its answer is kept
 * until one of them or the tray changes. Only while that answer stands can a user with the right
 * save the count, and the same function builds the body of both requests.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { Err } from '#/desks/kit/Err'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { useHeld } from '#/ui/page/leaving'
import { useAsking } from '#/ui/page/useAsking'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import {
  checkStockTake,
  saveStockTake,
  type StockTakeCheck,
  stockTakes,
  type StockTakeTrays,
  stockTakeTrays,
  type WeighedTray,
} from '../client'

/**
 * Serves a fresh comparison and the saved counts, so both use the same words.
 */
const verdictText = (verdict: StockTakeCheck['verdict']): string =>
  ({
    MATCH: tr('Matches the books'),
    SHORT: tr('Short: lighter than the books'),
    EXCESS: tr('In excess: heavier than the books'),
  })[verdict]

/** Counts by weighing: a tray on the scale against what the books say lies in it. */
export function StockTakePanel() {
  const trays = useLoad(stockTakeTrays)
  // Shown only once there is data, so while it loads, or if it fails without data, the weighing
  // form stands alone.
  const past = useLoad(stockTakes)
  return (
    <>
      <Body>
        {tr(
          'Weigh a tray with its pieces and compare it with the weight your books say it holds. A small drift is allowed; more is called short or in excess. Counting does not change your stock.',
        )}
      </Body>
      <Answer load={trays} rows={2} offline={tr('This needs the internet.')}>
        {(known) =>
          known.all.pieces === 0 ? (
            <EmptyState
              title={tr('No tagged pieces to count')}
              body={tr(
                'Add pieces to the tag register with their weights and trays, then weigh a tray against its book weight.',
              )}
            />
          ) : (
            <Weighing trays={known} />
          )
        }
      </Answer>
      {past.data && (
        <Answer load={past}>
          {({ items }) =>
            items.map(({ id, takenOn, tray, verdict, notes, ...count }) => (
              <Card key={id} gap={4}>
                <KV
                  strong
                  label={`${fmtDay(takenOn)} · ${tray ?? tr('Every piece in stock')}`}
                  value={verdictText(verdict)}
                />
                <Body dim>
                  {trf(
                    'Books {0} g · weighed {1} g · difference {2} g',
                    count.bookGrams,
                    count.weighedGrams,
                    count.diffGrams,
                  )}
                </Body>
                {notes !== null && <Body dim>{notes}</Body>}
              </Card>
            ))
          }
        </Answer>
      )}
    </>
  )
}

/**
 * Also the mark of an untouched form: it is compared by identity, so a reset must put back this
 * very object and not a copy.
 */
const BLANK = { weighed: '', trayG: '', note: '' }

/**
 * Texts are trimmed and empty optional ones are left out rather than sent as empty strings. With
 * no tray chosen, ' 120.5 ' as the reading and the rest blank, the result is just { weighedG:
 * '120.5' }.
 */
function sentTray(tray: string, { weighed, trayG, note }: typeof BLANK): WeighedTray {
  return {
    weighedG: weighed.trim(),
    ...(tray && { tray }),
    ...(trayG.trim() && { trayG: trayG.trim() }),
    ...(note.trim() && { note: note.trim() }),
  }
}

function Weighing({ trays }: { trays: StockTakeTrays }) {
  const { online } = useConnection()
  const maySave = useMayKeep()
  // An empty string stands for every piece in stock; otherwise it is the name of a tray.
  const [tray, setTray] = useState('')
  const [typed, setTyped] = useState(BLANK)
  const [found, setFound] = useState<StockTakeCheck | null>(null)
  const { busy: isBusy, problem, ask, clear } = useAsking(tr('count the stock'))
  // The initial state is the BLANK object itself, and every edit makes a new one. A text that is
  // typed and erased again therefore still counts as typed, until a save puts BLANK back.
  useHeld(typed === BLANK ? null : 'typed')
  // Stays undefined if no tray of that name is in the list, and then the line with the book weight
  // is not shown.
  const book = tray === '' ? trays.all : trays.items.find((one) => one.tray === tray)

  // Only exactly what was compared can be saved.
  const type = (changes: Partial<typeof BLANK>) => {
    // Each box passes only its own key, and the spread keeps the other two. The note drops the
    // comparison as well, since it is part of the body that was sent.
    setTyped({ ...typed, ...changes })
    setFound(null)
    clear()
  }
  const compare = async () => {
    // The body is built from the tray and the texts at the moment of the press; ask supplies the
    // busy flag and the problem text that the form shows.
    setFound(await ask(() => checkStockTake(sentTray(tray, typed))))
  }
  // Locked while a comparison runs, so the texts cannot drift from those it was asked with. The
  // two weights get a decimal keypad, and the note a limit of 200 characters.
  const box = (name: keyof typeof BLANK, words: string) => (
    <Input
      placeholder={words}
      aria-label={words}
      editable={!isBusy}
      {...(name === 'note' ? { maxLength: 200 } : ({ keyboardType: 'decimal-pad' } as const))}
      value={typed[name]}
      onChangeText={(text) => type({ [name]: text })}
    />
  )
  return (
    <Card gap={8}>
      <Chips
        options={[
          ['', tr('Every piece in stock')],
          ...trays.items.map((one) => [one.tray, one.tray] as const),
        ]}
        value={tray}
        onChange={(next) => {
          setTray(next)
          // The answer was for the other tray. The typed reading stays, so it can be compared with
          // the new choice.
          setFound(null)
        }}
      />
      {book && <Body dim>{trf('Books: {0} pieces, {1} g', book.pieces, book.bookGrams)}</Body>}
      {box('weighed', tr('Scale reading, grams'))}
      {box('trayG', tr('Empty tray, grams'))}
      {box('note', tr('Note (optional)'))}
      <Btn
        kind="ghost"
        label={isBusy ? tr('Working…') : tr('Compare with the books')}
        disabled={!online || isBusy || typed.weighed.trim() === ''}
        onPress={() => void compare()}
      />
      <Err text={problem} />
      {found && <Verdict found={found} />}
      {found && maySave && (
        <DeedButton
          kind="primary"
          label={tr('Save this count')}
          sends="POST /jewellery/stock-takes"
          record="new"
          doing={tr('count the stock')}
          send={(keyed) => saveStockTake(sentTray(tray, typed), keyed)}
          tell={({ takenOn }) => fmtDay(takenOn)}
          onSaved={() => {
            // Emptying the form also ends its hold on the page, while the chosen tray remains
            // selected for another count.
            setTyped(BLANK)
            setFound(null)
          }}
        />
      )}
    </Card>
  )
}

/**
 * The verdict and the allowed drift are taken from the answer and not worked out again here.
 * Anything but MATCH is shown in the danger colour, and the two remarks appear only when their
 * number is above zero.
 */
function Verdict({ found }: { found: StockTakeCheck }) {
  const t = useTheme()
  const { verdict, bookGrams, weighedGrams, diffGrams, toleranceGrams } = found
  return (
    <>
      <Body strong {...(verdict !== 'MATCH' && { style: { color: t.danger } })}>
        {verdictText(verdict)}
      </Body>
      <Body>
        {trf(
          'Books {0} g · weighed {1} g · difference {2} g (allowed {3} g)',
          bookGrams,
          weighedGrams,
          diffGrams,
          toleranceGrams,
        )}
      </Body>
      {found.noGrossWeight > 0 && (
        <Body dim>
          {trf(
            '{0} pieces have no gross weight in the register, so their net weight is used.',
            found.noGrossWeight,
          )}
        </Body>
      )}
      {found.onApproval > 0 && (
        <Body dim>
          {trf('{0} pieces are out on approval and are not counted.', found.onApproval)}
        </Body>
      )}
    </>
  )
}
