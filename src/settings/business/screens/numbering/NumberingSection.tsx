/*
 * Loads the shop's numbering and lets one kind of document be picked and edited. The loaded
 * documents feed the picker and the NumberEditor, and the remaining series go to OtherSeries
 * below. Both get reload as onSaved, so a save in either brings fresh data to the whole section.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { DEFAULT_SERIES } from '#/billing/billOptions'
import { tr } from '#/i18n/tr'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { EmptyState } from '#/ui/compact/EmptyState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Note } from '#/ui/page/Note'
import { isForbidden } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { numberingSeries } from '#/settings/business/client'
import { hiddenSeries } from '#/settings/business/rules/deviceSeries'
import type { NumberingCard, SeriesRow } from '#/settings/business/rules/numbering'
import { numberingDocsFor } from '#/settings/business/rules/numberingDocs'
import { USUAL_LONGEST } from '#/settings/business/rules/seriesFormat'
import { NumberEditor } from './NumberEditor'
import { OtherSeries } from './OtherSeries'
import { Pick } from './Pick'

/**
 * Document type, series and fiscal year together identify a series; the same series in another
 * year is a different one.
 */
const isSame = (a: SeriesRow | NumberingCard, b: SeriesRow | NumberingCard): boolean =>
  a.documentType === b.documentType && a.series === b.series && a.fiscalYear === b.fiscalYear

interface NumberingSectionProps {
  online: boolean
  onTyped?: (isTyped: boolean) => void
}

/** How the shop's documents are numbered, one kind at a time. */
export function NumberingSection({ online, onTyped }: NumberingSectionProps) {
  const template = useTemplate()
  const { ready, profile } = useTradeView()
  const { data, error, reload } = useLoad(numberingSeries)
  // A wish rather than a fact: when 'invoice' or a later pick is not on offer, the first offered
  // kind is shown in its place.
  const [picked, setPicked] = useState('invoice')
  // Tested before the data, so a refused account gets this note and not a retry button that could
  // not help it.
  if (isForbidden(error)) {
    return (
      <Note>{tr('Your account may not see the numbering series. Ask the owner for access.')}</Note>
    )
  }
  // Any other error takes over the screen just while there is no data; once data is there, the
  // section goes on showing it.
  if (!data) {
    return error ? (
      <ScreenState error={error} onRetry={() => void reload()} />
    ) : (
      <LoadingRows rows={2} />
    )
  }
  // Until the trade view is ready its docs are passed as undefined, so that an unfinished profile
  // does not decide the list.
  const kinds = numberingDocsFor(template, ready ? profile.docs : undefined)
  // A kind without a card from the server is dropped, because the editor needs one. The order is
  // that of kinds, which also settles what offered[0] is.
  const offered = kinds.flatMap(({ type, label }) => {
    const card = data.documents.find(({ documentType }) => documentType === type)
    return card ? [{ key: type, label: tr(label), card }] : []
  })
  const chosen = offered.find(({ key }) => key === picked) ?? offered[0]
  if (!chosen) {
    return (
      <EmptyState
        title={tr('No series yet')}
        body={tr('One is created the first time you issue a document.')}
      />
    )
  }
  const { card } = chosen
  // Three conditions must hold: the kind is one this trade uses, the row is not already shown as a
  // card above, and hiddenSeries does not pick it out. An earlier year of a series shown above
  // passes the second test, as its fiscal year differs.
  const others = data.series.filter(
    (row) =>
      kinds.some(({ type }) => type === row.documentType) &&
      !data.documents.some((shown) => isSame(shown, row)) &&
      !hiddenSeries(row.series, [DEFAULT_SERIES]),
  )
  // The key on NumberEditor makes it start afresh for another document type. Without it, a format
  // typed for one kind would carry over to the next one picked.
  return (
    <>
      <Body dim style={{ marginBottom: 10 }}>
        {tr(
          'Pick a document, then how its numbers look. A document you have not set up uses its default format.',
        )}
      </Body>
      <Card>
        <View style={{ flexDirection: 'row' }}>
          <Pick label={tr('Document')} value={chosen.key} options={offered} onChange={setPicked} />
        </View>
        <NumberEditor
          key={card.documentType}
          card={card}
          maxLength={data.maxFormatLength ?? USUAL_LONGEST}
          online={online}
          onSaved={reload}
          onTyped={onTyped}
        />
      </Card>
      {others.length > 0 && (
        <OtherSeries
          rows={others}
          presets={data.formatPresets ?? []}
          online={online}
          onSaved={reload}
        />
      )}
    </>
  )
}
