/*
 * Draws a business card or an offer as one SVG string, previews it and lets the owner share it as
 * a picture or a PDF. useShopCard supplies the loaded facts, the field texts, the design and the
 * switches, and the same result goes to CardFieldBoxes, so an edit there comes back here as a new
 * drawing. cardSvg turns all of that into the string, which feeds both SvgPicture and
 * useShareDrawing. The preview has to be on screen for sharing, as the hook's picture ref is
 * attached to it.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { tr, trc } from '#/i18n/tr'
import { poweredBy, withPoweredBy } from '#/money/messages'
import { shareText } from '#/platform/share'
import { SvgPicture } from '#/platform/svgPicture'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Note } from '#/ui/doc/Note'
import { useTheme } from '#/ui/theme/theme'
import {
  CARD_DESIGNS,
  CARD_H,
  CARD_W,
  type CardDesign,
  cardFileName,
  cardSvg,
  EMPTY_CARD,
} from '../rules/cardSvg'
import { GROW_OFFER_FILE_TAG } from '../rules/growWords'
import { CardFieldBoxes } from './CardFieldBoxes'
import { cardPalette } from './cardPalette'
import { ShareButtons } from './ShareButtons'
import { useShareDrawing } from './useShareDrawing'
import { useShopCard } from './useShopCard'

interface BusinessCardPanelProps {
  shop: string
  /** An offer takes the place of the line under the shop's name. */
  mode?: 'card' | 'offer'
}

/** In points: 3.5 inches wide. */
const PAGE = { width: 252, height: 145 }

/**
 * A function rather than a constant, so tr runs while the panel renders and not once when the
 * module loads. The Record type makes the compiler ask for a word here whenever CardDesign gains a
 * design.
 */
const designWords = (): Readonly<Record<CardDesign, string>> => ({
  classic: tr('Classic'),
  modern: tr('Modern'),
  bold: tr('Bold'),
  elegant: tr('Elegant'),
  night: tr('Night'),
})

/**
 * Card and offer share this panel. In offer mode the tagline field holds the offer text, the UPI
 * code is left out, the file name gets a tag and a button for sharing the words appears.
 */
export function BusinessCardPanel({ shop, mode = 'card' }: BusinessCardPanelProps) {
  const t = useTheme()
  const card = useShopCard()
  const { loading, facts, textOf, design, setDesign, shown } = card
  const isOffer = mode === 'offer'
  // The spread of EMPTY_CARD comes first, so the values below it win and anything not named here
  // keeps its empty default. The logo and each code need both their switch on and a loaded value:
  // with shown.logo true but facts not there yet, logo is null. In an offer upiQr is null even
  // when shown.upi is true.
  const svg = cardSvg(
    design,
    {
      ...EMPTY_CARD,
      shop,
      ownerLabel: trc('card', 'Owner'),
      owner: textOf('owner'),
      tagline: textOf('tagline'),
      phone: textOf('phone'),
      email: textOf('email'),
      website: textOf('website'),
      address: textOf('address'),
      gstin: textOf('gstin'),
      logo: shown.logo ? (facts?.logo ?? null) : null,
      whatsappQr: shown.whatsapp ? (facts?.whatsapp.code ?? null) : null,
      // An offer goes to everybody: nobody is to pay for it unseen.
      upiQr: shown.upi && !isOffer ? (facts?.upi.code ?? null) : null,
      whatsappCaption: tr('Chat on WhatsApp'),
      upiCaption: tr('Pay by UPI'),
      powered: poweredBy(),
    },
    cardPalette(t),
  )
  // The tag keeps an offer's file name apart from the card's, which uses the shop name alone.
  const named = isOffer ? `${shop}-${GROW_OFFER_FILE_TAG}` : shop
  // Both sides are doubled, so the shared picture has twice the drawing's width and height and the
  // same proportions. PAGE is in points, 72 to the inch: 3.5 × 72 = 252.
  const drawing = useShareDrawing({
    svg,
    width: 2 * CARD_W,
    height: 2 * CARD_H,
    page: PAGE,
    nameOf: (extension) => cardFileName(named, extension),
  })
  // Trimmed, so an offer of nothing but spaces counts as empty and keeps the button for sharing
  // the words disabled.
  const offer = textOf('tagline').trim()
  const shareWords = () => {
    // Missing parts are dropped before joining, so they leave no blank lines. With the offer "10%
    // off", a shop called "Corner Store" and no WhatsApp code, the result is two lines: "10% off"
    // and "Corner Store".
    const words = [offer, shop, facts?.whatsapp.code?.text].filter(Boolean).join('\n')
    void shareText(withPoweredBy(words))
  }
  // While loading, a spinner stands in place of SvgPicture, so the drawing's ref has no picture to
  // share. That is why the same flag disables the share buttons.
  return (
    <>
      <Note>
        {isOffer
          ? tr(
              'Type your offer and pick a design, then share the picture and words to WhatsApp Status, Facebook, Instagram or a customer. It is made on this phone; nothing is posted for you.',
            )
          : tr(
              'Filled in from your business profile. Pick a design, change anything you like, then save it as a picture or PDF, or share it. It is made on this phone; nothing is uploaded.',
            )}
      </Note>
      <Chips
        options={CARD_DESIGNS.map((one) => [one, designWords()[one]] as const)}
        value={design}
        onChange={setDesign}
      />
      <View style={[styles.preview, { borderColor: t.cardBorder, backgroundColor: t.bcInk.paper }]}>
        {loading ? (
          <ActivityIndicator color={t.bcInk.soft} aria-label={tr('Loading')} />
        ) : (
          <SvgPicture
            ref={drawing.picture}
            xml={svg}
            label={isOffer ? tr('Share an offer') : tr('Business card')}
          />
        )}
      </View>
      <ShareButtons drawing={drawing} first="png" disabled={loading}>
        {isOffer && (
          <BtnRow>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Share the words')}
              disabled={loading || offer === ''}
              onPress={shareWords}
            />
          </BtnRow>
        )}
      </ShareButtons>
      <View style={styles.fields}>
        <Card gap={8}>
          <CardFieldBoxes shop={shop} isOffer={isOffer} card={card} />
        </Card>
      </View>
      <Words>
        {tr(
          'The card is made on this phone and shared by you. Nothing is uploaded, and no customer details are in it.',
        )}
      </Words>
    </>
  )
}

/**
 * The preview box takes its proportions from CARD_W and CARD_H, so it follows the drawing if those
 * change. A fixed height here would leave gaps around the card on some screen widths.
 */
const styles = StyleSheet.create({
  preview: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    aspectRatio: CARD_W / CARD_H,
    justifyContent: 'center',
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
    overflow: 'hidden',
    marginTop: 4,
  },
  fields: { marginTop: 14 },
})
