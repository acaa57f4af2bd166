/*
 * Shows the layouts that suit the shop's trade as a grid of sample pictures and lets one be made
 * the default for a document type. The catalogue comes through a snapshot, and the documents,
 * layouts, current default and saved colour are all worked out from it and the trade profile on
 * each render. Tapping a tile replaces the grid with `Detail`; saving there goes back through
 * `use`, which reloads the catalogue so the marks move. The scroll position is passed to the
 * tiles, which decide from it when to ask for their pictures.
 */
import { useState } from 'react'
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { asOfLabel, asOfNote } from '#/books/reports/parts/asOf'
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { tr, trf } from '#/i18n/tr'
import {
  getTemplatePreference,
  setTemplatePreference,
  templateCatalogue,
} from '#/sell/issued/delivery/client'
import { CATALOGUE_EXAMPLE, defaultColourFor } from '#/sell/issued/delivery/rules/billLook'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import {
  chosenDoc,
  defaultsOf,
  galleryDocsFor,
  isInLayouts,
  type GalleryDoc,
  layoutLabel,
  layoutsOf,
  type TemplateInfo,
} from '#/settings/business/rules/galleryDocs'
import { Detail } from './Detail'
import { Thumb, type Window } from './Thumb'

/** Smaller moves of the page ask for no new pictures. */
const STEP = 120

/** The layout that was chosen and is not for this trade, if there is one. */
const useFallback = (shown: GalleryDoc, online: boolean, choice: unknown) =>
  useLoad(
    online
      ? async () => {
          const ask = getTemplatePreference(shown.documentType, shown.estimateKind)
          // A failed request gives null, the same as no fallback. The note is only extra
          // information, so its failure does not disturb the gallery.
          return (await ask.catch(() => null))?.fallbackFrom ?? null
        }
      : null,
    [shown.key, choice],
  ).data

/** The layouts of the shop's documents, as pictures with its own details. */
export function TemplateGalleryScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const { profile } = useTradeView()
  // The example is passed along for the snapshot's use; the layouts on screen are taken from
  // `data`.
  const snapshot = useSnapshot('catalogue|templates', templateCatalogue, {
    online,
    example: CATALOGUE_EXAMPLE,
  })
  const { data: catalogue, asOf, reading, error, refreshing, reload } = snapshot
  // The key that was tapped. The rest of the screen goes by `shown`, which `chosenDoc` finds among
  // the documents this profile has.
  const [tab, setTab] = useState<GalleryDoc['key']>('invoice')
  // The layout shown large; undefined means the grid.
  const [opened, setOpened] = useState<TemplateInfo>()
  const { busy: saving, book } = useBooking({
    why: (failure) => problemText(failure, tr('the template')),
    failed: tr('Not saved'),
  })
  const { height } = useWindowDimensions()
  // No scroll has been reported yet at the start, so the window's full height stands in for the
  // visible part. Without it the first tiles would wait for the user to scroll.
  const [seen, setSeen] = useState<Window>({ top: 0, bottom: height })
  // Tiles know their place only within the grid. This offset, set by the grid's layout, moves them
  // into the terms of the scroll position, and it changes when the notes above appear or go.
  const [gridTop, setGridTop] = useState(0)
  useBackGuard(true, onBack)

  const docs = galleryDocsFor(profile)
  const shown = chosenDoc(docs, tab)
  // The catalogue is passed as the thing to watch, so a reload after saving also asks again
  // whether the saved layout is being replaced.
  const fallback = useFallback(shown, online, catalogue)
  const layouts = layoutsOf(catalogue, profile)
  // `current` is the layout in use and `ofTrade` the one usual for the trade. They can be the
  // same, and a tile then carries both marks.
  const { current, ofTrade } = defaultsOf(catalogue, layouts, profile, shown)
  // Null until the catalogue is there, which the tiles and `Detail` take as the layout's own
  // colour.
  const savedColour = catalogue ? defaultColourFor(catalogue, shown.documentType) : null

  // Saves layout and colour together for the document shown, including its estimate kind, so that
  // the choice is stored for that kind of document.
  const use = async (layout: string, colour: string | null) => {
    const { documentType, estimateKind } = shown
    // Reloads only after a successful booking. The marks come from the catalogue and not from a
    // local guess, so a failed save leaves the old default showing.
    if (await book(() => setTemplatePreference(layout, documentType, colour, estimateKind)))
      reload()
  }
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement } = nativeEvent
    // Measured from the last stored position, not the last event, so small moves add up: from 0,
    // events at 50 and 100 are ignored and one at 150 is stored. The stored place is thus less
    // than 120 behind, well within the 320 by which the tiles look ahead.
    if (Math.abs(contentOffset.y - seen.top) < STEP) return
    setSeen({ top: contentOffset.y, bottom: contentOffset.y + layoutMeasurement.height })
  }
  // Must stay below every hook, since React needs the same hooks in the same order on each render.
  // Tab and data survive while `Detail` is open, and `Detail` itself starts afresh each time
  // because it is mounted anew.
  if (opened) {
    return (
      <Detail
        layout={opened}
        documentType={shown.documentType}
        documentLabel={tr(shown.label)}
        catalogue={catalogue}
        savedColour={savedColour}
        isCurrent={opened.id === current}
        saving={saving}
        online={online}
        onBack={() => setOpened(undefined)}
        onUse={(colour) => void use(opened.id, colour)}
      />
    )
  }
  // Being online with neither catalogue nor error also counts as reading. This covers a render in
  // which the load has not reported itself yet, and shows the skeleton instead of an empty grid.
  const isReading = reading || (online && !catalogue && !error)
  return (
    <Page
      title={tr('Invoice templates')}
      sub={tr(
        'Layouts made for your trade, shown with your own details. The default is per document type.',
      )}
      onBack={onBack}
      online={online}
      onScroll={onScroll}
    >
      <Section>{tr('Document')}</Section>
      <Chips>
        {docs.map(({ key, label }) => (
          <Chip
            key={key}
            label={tr(label)}
            active={key === shown.key}
            onPress={() => setTab(key)}
          />
        ))}
      </Chips>
      <View style={styles.space} />
      {online || isReading || catalogue ? (
        <ScreenState
          loading={isReading && !catalogue}
          skeletonRows={6}
          error={catalogue ? undefined : error}
          onRetry={reload}
        >
          {asOf !== null && (
            <Body dim>{trf('As of {0}{1}', asOfLabel(asOf), asOfNote(online, refreshing))}</Body>
          )}
          {!isInLayouts(shown) && (
            <Note>
              {tr(
                'This document is not drawn in these layouts yet. Your choice counts as soon as it is.',
              )}
            </Note>
          )}
          {fallback ? (
            <Note>
              {trf(
                'Your saved layout {0} is not for your trade; we use {1}',
                tr(layoutLabel(layouts, fallback)),
                tr(layoutLabel(layouts, ofTrade ?? current)),
              )}
            </Note>
          ) : null}
          <Body dim style={{ marginBottom: 12 }}>
            {tr(
              'Tap one to see it large. A single bill can still use a different layout from its own preview screen.',
            )}
          </Body>
          <View
            style={styles.grid}
            onLayout={({ nativeEvent }) => setGridTop(nativeEvent.layout.y)}
          >
            {layouts.map((layout) => (
              <Thumb
                key={`${shown.key} ${layout.id}`}
                layout={layout}
                documentType={shown.documentType}
                colour={savedColour}
                isCurrent={layout.id === current}
                isOfTrade={layout.id === ofTrade}
                online={online}
                seen={seen}
                gridTop={gridTop}
                onPress={() => setOpened(layout)}
              />
            ))}
          </View>
          <Body dim>
            {tr(
              'Thermal 58/80 mm slips keep their own roll layout, with your logo and a signature line.',
            )}
          </Body>
        </ScreenState>
      ) : (
        <Note>
          {tr(
            'The previews are drawn by the server with your logo and signature, so they need a connection. Your bills keep printing in the layout you chose.',
          )}
        </Note>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  space: { height: 16 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
})
