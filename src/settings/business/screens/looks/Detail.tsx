/*
 * Shows one layout large, lets its colour be tried out and makes the pair the default for a
 * document type. The chosen colour stays local until the user presses the button, which hands it
 * to `onUse`; the saving itself is the parent's work. The sample picture follows the choice with a
 * short delay, while the PDF and the button use it at once.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { templateSampleSource } from '#/sell/issued/delivery/client'
import type { TemplateCatalogue } from '#/sell/issued/delivery/rules/billLook'
import { useServerPdf } from '#/sell/issued/share/useServerPdf'
import { useBackGuard } from '#/shell/backGuards'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Page } from '#/ui/page/Page'
import { useSample } from '#/settings/business/parts/useSample'
import type { TemplateInfo } from '#/settings/business/rules/galleryDocs'
import { ColourRow } from './ColourRow'
import { SamplePicture } from '#/settings/business/parts/SamplePicture'

/** Until the last of several colours is chosen. */
const PATIENCE_MS = 350
/**
 * The width asked of `useSample`, larger than that of the gallery's tiles because the picture
 * fills the card here.
 */
const WIDTH = 900

interface DetailProps {
  layout: TemplateInfo
  documentType: string
  /** Translated. */
  documentLabel: string
  catalogue: TemplateCatalogue | null | undefined
  /**
   * The starting colour and the one compared with later. Null is a real value, the layout's own
   * colour.
   */
  savedColour: string | null
  isCurrent: boolean
  saving: boolean
  online: boolean
  onBack: () => void
  onUse: (colour: string | null) => void
}

/** One layout large, with its colour. */
export function Detail(detail: DetailProps) {
  const { layout, documentType, documentLabel, catalogue, savedColour } = detail
  const { isCurrent, saving, online, onBack, onUse } = detail
  // Starts from the saved colour when the page is mounted; a later change of the prop does not
  // overwrite what the user is trying out.
  const [colour, setColour] = useState(savedColour)
  // The colour the picture is drawn in, which trails `colour` so that quick changes do not each
  // ask for a new drawing.
  const [drawn, setDrawn] = useState(savedColour)
  const pdf = useServerPdf()
  useBackGuard(true, onBack)
  // Each new colour cancels the timer of the one before. With taps at 0, 200 and 400 ms only the
  // last one survives and is drawn at 750 ms. The cleanup also stops the timer when the page
  // closes.
  useEffect(() => {
    const timer = setTimeout(() => setDrawn(colour), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [colour])
  const sample = useSample(layout.id, documentType, WIDTH, drawn, true, online)

  // Uses `colour`, not `drawn`, so a PDF opened right after a tap already has the new colour.
  const openPdf = () => {
    const source = templateSampleSource(layout.id, documentType, 'pdf', 600, 'A4', colour)
    void pdf.get('share', source, `sample-${layout.id.toLowerCase()}.pdf`)
  }
  // Both must match: the current layout in another colour is a new choice and frees the button
  // again.
  const isInUse = isCurrent && colour === savedColour
  const what = documentLabel.toLowerCase()
  return (
    <Page
      title={tr(layout.label)}
      sub={layout.bestFor ? tr(layout.bestFor) : undefined}
      onBack={onBack}
      online={online}
    >
      <Card style={styles.card}>
        <SamplePicture sample={sample} online={online} label={tr(layout.label)} />
      </Card>
      <ColourRow catalogue={catalogue} layout={layout} colour={colour} onChange={setColour} />
      <View style={styles.words}>
        {layout.description ? <Body>{tr(layout.description)}</Body> : null}
        <Body dim>
          {tr(
            "Drawn with your shop's name, logo, bank details and signature, around sample items.",
          )}
        </Body>
      </View>
      <Btn ghost label={tr('Open as PDF')} busy={pdf.busy} disabled={!online} onPress={openPdf} />
      <Btn
        label={isInUse ? trf('Default for every {0}', what) : trf('Use for every {0}', what)}
        busy={saving}
        disabled={isInUse || !online}
        onPress={() => onUse(colour)}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  card: { padding: 8, overflow: 'hidden' },
  words: { marginTop: 16, gap: 6 },
})
