/*
 * Turns the board of rates into a card for customers, shows it as text, and prints or shares it.
 * The board and the shop's name go into one card object, from which both the printed page and the
 * text are made, so the two cannot show different rates. Both buttons report to one failure
 * message.
 */
import { useState } from 'react'
import { Text } from 'react-native'
import { useShopHead } from '#/billing/useSeller'
import { formatPaise } from '#/billing/units'
import { Err } from '#/desks/kit/Err'
import { tr } from '#/i18n/tr'
import { shareText } from '#/platform/share'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { useRateBoard } from '#/trade/jewels/rateBoard'
import type { RateBoard } from '#/trade/rules/jewels/jewelLine'
import { metalWord } from '#/desks/jewellery/rules/rateRows'
import { type RateCard, rateCardHtml, rateCardText } from '#/desks/jewellery/slips/rateCard'
import { useShopName } from '#/desks/jewellery/slips/useShopName'

/**
 * Gathers all that the slip makers need, words and formatters included. It is called at each
 * render, so the words are translated at that time and not once when the module loads.
 */
const cardOf = (shop: string, board: RateBoard): RateCard => ({
  shop,
  day: fmtDay(board.day),
  sell: board.items,
  buy: board.buyingItems,
  bullion: board.bullionItems,
  money: formatPaise,
  metalName: (metal) => tr(metalWord(metal)),
  L: {
    title: tr("Today's rate card"),
    selling: tr('Selling rate'),
    buying: tr('Buying rate'),
    bullion: tr('Bullion rate'),
    perGram: tr('a gram'),
    note: tr(
      'Rates change through the day. A bill is priced at the rate on the board when it is made.',
    ),
  },
})

/** The day's rates for customers, on paper or as a message. */
export function RateCardPanel() {
  const t = useTheme()
  const kept = useRateBoard()
  const shop = useShopHead(useShopName())
  const [failure, setFailure] = useState('')
  // Undefined is a board still being read, null is none to be had. Everything below can count on
  // having one.
  if (kept === undefined) return <LoadingRows rows={4} />
  if (kept === null) {
    return <Note>{tr('The rate card needs the rates. Connect once to read them.')}</Note>
  }
  const card = cardOf(shop, kept.board)
  // Printing reports failure through ok and not by throwing. A print that works also clears the
  // message of an earlier failure.
  const print = async () => {
    const { ok } = await printSheetHtml(rateCardHtml(card))
    setFailure(ok ? '' : tr('Could not print. Share it instead.'))
  }
  // Sharing fails by rejecting, so the second handler of then sets the message. Each message
  // points to the other button as the way out.
  const share = () =>
    shareText(rateCardText(card)).then(
      () => setFailure(''),
      () => setFailure(tr('Could not share. Print it instead.')),
    )
  return (
    <>
      <Card>
        <Text
          selectable
          style={{
            color: t.textPrimary,
            fontFamily: fonts.medium,
            fontSize: textSize.body,
            lineHeight: 22,
          }}
        >
          {rateCardText(card)}
        </Text>
      </Card>
      <BtnRow>
        <Btn flex={1} label={tr('Print rate card')} onPress={() => void print()} />
        <Btn flex={1} kind="ghost" label={tr('Share rate card')} onPress={() => void share()} />
      </BtnRow>
      <Err text={failure} />
    </>
  )
}
