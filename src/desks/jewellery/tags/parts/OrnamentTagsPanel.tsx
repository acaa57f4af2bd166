/*
 * Shows the tag register with a search box, status chips and tray chips. Those three choices feed
 * both read, which fetches a page, and question, which tells Register what the pages answer; a new
 * filter has to be added in both places. Each answer carries its entries and a summary of the
 * whole register, and the first page also refreshes the tray chips. One permission decides both
 * whether pieces can be added and whether the cards offer their form.
 */
import { useState } from 'react'
import { Register } from '#/desks/kit/Register'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Body } from '#/ui/page/Body'
import { useMayKeep } from '#/desks/jewellery/useMayKeep'
import { usePaused } from '#/ui/page/usePaused'
import { getOrnamentTags, type TagList } from '../client'
import { AddPieces } from './AddPieces'
import { TagCard } from './TagCard'

/**
 * Handed to usePaused so that a search follows a pause in typing and not every key.
 */
const PAUSE_MS = 250

/**
 * One tray of the summary line: tray 'A1' with 12 pieces and '84.500' net grams reads "A1: 12
 * (84.500 g)". A null tray is named as such, so the pieces outside any tray still show in the
 * line.
 */
const trayText = ({ tray, pieces, netGrams }: TagList['summary']['trays'][number]): string =>
  `${tray ?? tr('No tray')}: ${pieces} (${trf('{0} g', netGrams)})`

/** Every tagged piece, and the tray that it lies in. */
export function OrnamentTagsPanel() {
  // Decides what is offered here: the Add pieces form and, passed on to each TagCard, the form for
  // moving and removing.
  const mayChange = useMayKeep()
  // The box shows typed, so keys appear at once, while the register is asked with search, which
  // lags behind it. Binding the box to search would hold back what the user sees.
  const [typed, setTyped] = useState('')
  // Trimmed after the pause, so a space before or after the words does not make a different
  // question.
  const search = usePaused(typed, PAUSE_MS).trim()
  // 'ALL' exists only for the chips: the filter of the client has no such status, and read turns
  // it into undefined. Sold pieces stay out of sight until asked for, since the panel opens on
  // what is in stock.
  const [status, setStatus] = useState<'IN_STOCK' | 'SOLD' | 'ALL'>('IN_STOCK')
  // The empty string stands for all trays and is the value of the first tray chip.
  const [tray, setTray] = useState('')
  // Kept in state because the chips are drawn in top, beside the list, where the answer of read is
  // not at hand. Until a first page has come, the list is empty and no tray chips are drawn.
  const [trays, setTrays] = useState<readonly string[]>([])
  const searchWords = tr('Tag no., HUID or item')
  return (
    <Register
      read={async (page) => {
        // An undefined status asks for no particular status, which is how sold and unsold pieces
        // come together in one list.
        const filter = { search, tray, status: status === 'ALL' ? undefined : status }
        const answer = await getOrnamentTags(filter, page)
        // The summary covers the whole register, so choosing one tray does not make the chips of
        // the others vanish. Trays 'A1', null and 'B2' give the chips 'A1' and 'B2': the null
        // becomes an empty array and flatMap drops it. Later pages leave the chips as the first
        // page set them.
        if (page === 1) setTrays(answer.summary.trays.flatMap((one) => one.tray ?? []))
        // The whole answer goes back and not just its items, because renderSummary reads the
        // summary from it.
        return answer
      }}
      question={[search, tray, status]}
      offline={tr(
        'The tag register needs the internet. A bill can still name a tag: type the weights as they stand on it.',
      )}
      top={
        <>
          <Input
            placeholder={searchWords}
            style={{ marginVertical: 10 }}
            aria-label={searchWords}
            autoCapitalize="characters"
            autoCorrect={false}
            value={typed}
            onChangeText={(text) => setTyped(text.toUpperCase())}
          />
          <Chips
            options={[
              ['IN_STOCK', tr('In stock')],
              ['SOLD', tr('Sold')],
              ['ALL', tr('All')],
            ]}
            value={status}
            onChange={setStatus}
          />
          {trays.length > 0 && (
            <Chips
              options={[['', tr('All trays')], ...trays.map((one) => [one, one] as const)]}
              value={tray}
              onChange={setTray}
            />
          )}
        </>
      }
      {...(mayChange && { add: { label: tr('Add pieces'), form: <AddPieces /> } })}
      empty={{
        title: tr('No tagged pieces here'),
        body: tr(
          'Add each piece with its tag number, its own weight, HUID and tray. Stock by metal then counts these pieces at their own weights.',
        ),
      }}
      renderSummary={({ summary }) => (
        <>
          <Body strong>
            {trf('{0} pieces in stock · {1} g', summary.inStock, summary.inStockNetGrams)}
          </Body>
          {summary.trays.length > 0 && (
            <Body dim style={{ marginBottom: 8 }}>
              {summary.trays.map(trayText).join(' · ')}
            </Body>
          )}
        </>
      )}
      renderEntry={(tag) => <TagCard key={tag.id} tag={tag} mayChange={mayChange} />}
    />
  )
}
