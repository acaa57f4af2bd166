/*
 * Lists loose stones, narrowed by a status and a search text, and holds the form for adding one.
 * Both filters feed the read and the question of the Register, the search only after a pause. Each
 * stone is drawn by StoneCard, which gets the same permission that decides whether the form is
 * offered. The form turns its boxes into the body of a single request.
 */
import { useState } from 'react'
import { rs } from '#/billing/moneySymbol'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Register } from '#/desks/kit/Register'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { usePaused } from '#/ui/page/usePaused'
import { addStone, type Stone, type StoneList, stones } from '../client'
import { NEW_STONE } from '../rules/boxes'
import { StoneCard, stoneStatus } from './StoneCard'

/**
 * Milliseconds given to usePaused for the search text.
 */
const PAUSE_MS = 250
/**
 * The order of the chips. The satisfies clause rejects an unknown status but does not notice a
 * missing one, so a new status has to be added here by hand to get its chip.
 */
const STATUSES = [
  'IN_STOCK',
  'SET',
  'SOLD',
  'RETURNED',
] as const satisfies readonly Stone['status'][]

/**
 * A cost of null leaves the cost out of the line, whereas 0 is a real sum and is shown. The two
 * whole sentences are separate texts, so each can be translated as a unit.
 */
function summaryText({ summary }: StoneList): string {
  const { inStock, inStockPieces, inStockCarats, inStockCostPaise: cost } = summary
  return cost === null
    ? trf('{0} in stock · {1} pieces · {2} carats', inStock, inStockPieces, inStockCarats)
    : trf(
        '{0} in stock · {1} pieces · {2} carats · cost {3}',
        inStock,
        inStockPieces,
        inStockCarats,
        formatPaise(cost),
      )
}

/** Loose diamonds and stones, until each is set, sold or given back. */
export function StonesPanel() {
  const mayWrite = useMayKeep()
  // An empty string stands for every status. The read turns it into undefined, so it is not passed
  // on as if it were a status.
  const [status, setStatus] = useState<Stone['status'] | ''>('')
  const [typed, setTyped] = useState('')
  // The box shows typed at once, while the list follows this later and trimmed text, so a trailing
  // space does not count as a new search.
  const search = usePaused(typed, PAUSE_MS).trim()
  const searchWords = tr('Search certificate, colour or clarity')
  return (
    <Register
      read={() => stones({ status: status || undefined, search })}
      question={[status, search]}
      offline={tr('This needs the internet.')}
      top={
        <>
          <Body>
            {tr(
              'Record diamonds and stones with their weight in carats, colour, clarity and certificate. One certificate is one stone.',
            )}
          </Body>
          <Chips
            options={[
              ['', tr('Every status')],
              ...STATUSES.map((one) => [one, stoneStatus(one)] as const),
            ]}
            value={status}
            onChange={setStatus}
          />
          <Input
            placeholder={searchWords}
            style={{ marginVertical: 10 }}
            aria-label={searchWords}
            value={typed}
            onChangeText={setTyped}
          />
        </>
      }
      {...(mayWrite && { add: { label: tr('Add a stone'), form: <NewStoneForm /> } })}
      empty={{
        title: tr('No stones yet'),
        body: tr('Add a diamond or stone and it is kept here with its certificate.'),
      }}
      renderSummary={(list) => (
        <Body dim style={{ marginBottom: 8 }}>
          {summaryText(list)}
        </Body>
      )}
      renderEntry={(stone) => <StoneCard key={stone.id} stone={stone} mayWrite={mayWrite} />}
    />
  )
}

function NewStoneForm() {
  // The number of pieces starts at 1, so a single stone needs no typing there.
  const form = useDeskForm({
    sends: 'POST /jewellery/stones',
    record: 'new',
    fields: NEW_STONE,
    start: { pieces: 1 },
    doing: tr('keep the stones'),
    // The default covers a pieces value that is undefined, for example when the box was emptied to
    // that, and the stone then counts as 1. An empty lab is left out of the body instead of being
    // sent blank.
    send: ({ lab, pieces = 1, ...stone }, keyed) =>
      addStone({ ...stone, pieces, ...(lab && { lab }) }, keyed),
    tell: ({ carats }) => trf('{0} carats', carats),
  })
  // Drawn apart from the other boxes, because its placeholder joins the label with the money
  // symbol from rs(); it still belongs to the same form and is sent along with the rest.
  const cost = form.of('costRs')
  return (
    <>
      <Boxes
        of={form}
        names={['kind', 'shape', 'carats', 'pieces', 'colour', 'clarity', 'cut', 'lab', 'certNo']}
      />
      <TextBox {...cost} placeholder={`${cost.label} ${rs()}`} />
      <Boxes of={form} names={['notes']} />
      <FormFoot form={form} label={tr('Save stone')} />
    </>
  )
}
