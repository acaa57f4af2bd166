/*
 * Offers a button that opens a standee with a QR code: a preview, buttons to share it as a file,
 * and one to share its link in words. Standee holds only whether it is open; OpenStandee turns the
 * texts, the code and the theme's colours into one SVG string. That same string feeds both the
 * preview and useShareDrawing, so the file matches what is on the screen.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { poweredBy } from '#/money/messages'
import { shareText } from '#/platform/share'
import { SvgPicture } from '#/platform/svgPicture'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { useTheme } from '#/ui/theme/theme'
import type { CardQr } from '../rules/cardQr'
import { GROW_WORDS } from '../rules/growWords'
import { STANDEE_H, STANDEE_W, standeeFileName, standeeSvg } from '../rules/standeeSvg'
import { cardPalette } from './cardPalette'
import { ShareButtons } from './ShareButtons'
import { useShareDrawing } from './useShareDrawing'

interface StandeeProps {
  /**
   * Goes into the file name only, which tells a shop's review standee from its WhatsApp one.
   */
  kind: 'review' | 'whatsapp'
  shop: string
  phone: string
  qr: CardQr
  headline: string
  /** The link in words. */
  message: string
}

/** In points: 148 by 210 mm. */
const PAGE = { width: 420, height: 595 }

/**
 * OpenStandee is mounted only while open, so nothing is drawn before the button is pressed, and
 * closing it drops the state of its sharing.
 */
export function Standee(props: StandeeProps) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <>
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={isOpen ? tr('Hide') : tr(GROW_WORDS.standeeTitle)}
          onPress={() => setIsOpen(!isOpen)}
        />
      </BtnRow>
      {isOpen && <OpenStandee {...props} />}
    </>
  )
}

function OpenStandee({ kind, shop, phone, qr, headline, message }: StandeeProps) {
  const t = useTheme()
  const caption = tr(GROW_WORDS.scanCaption)
  const fields = { shop, headline, caption, phone, qr, powered: poweredBy() }
  const svg = standeeSvg(fields, cardPalette(t))
  // Width and height are the size of the PNG in pixels, while page is the paper of the PDF in
  // points. The preview must carry drawing.picture as its ref, or sharePng has no picture to read.
  const drawing = useShareDrawing({
    svg,
    width: STANDEE_W,
    height: STANDEE_H,
    page: PAGE,
    nameOf: (extension) => standeeFileName(shop, kind, extension),
  })
  return (
    <>
      <Words>{tr(GROW_WORDS.standeeLine)}</Words>
      <View style={[styles.preview, { borderColor: t.cardBorder }]}>
        <SvgPicture ref={drawing.picture} xml={svg} label={tr(GROW_WORDS.standeeTitle)} />
      </View>
      <ShareButtons drawing={drawing} first="pdf">
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('Share the link in words')}
            onPress={() => void shareText(message)}
          />
        </BtnRow>
      </ShareButtons>
    </>
  )
}

const styles = StyleSheet.create({
  preview: {
    width: 220,
    aspectRatio: STANDEE_W / STANDEE_H,
    alignSelf: 'center',
    borderWidth: StyleSheet.hairlineWidth,
  },
})
