/*
 * Gives the customer a statement of their account, printed on a chosen paper or shared as text.
 * Both ways start from the same `khataOf` data and `khataWords`, so they tell the same story in
 * two forms. The paper choice matters only to printing, and the trade decides between the wording
 * for a kirana shop and the general one.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { sellerName } from '#/billing/sellerProfile'
import { formatPaise } from '#/billing/units'
import { useKeptSeller, useShopHead } from '#/billing/useSeller'
import { tr, trk } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { shareText } from '#/platform/share'
import { printSheetHtml } from '#/sell/issued/files/printFiles'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { dateText } from '#/ui/dates'
import type { ContactLedger } from '#/masters/parties/client'
import { khataOf, khataText, khataWords } from '../rules/khata'
import { KHATA_PAPERS, khataHtml, type KhataPaper, khataSize } from '../khataHtml'

const PAPER_LABEL: Readonly<Record<KhataPaper, string>> = {
  A4: trk('A4 page'),
  A5: trk('A5 page'),
  SLIP: trk('80 mm slip'),
}

interface KhataSheetProps {
  ledger: ContactLedger
  name: string
  gstin: string | null
}

/**
 * Narrows `dateText` to one argument, so its optional ones keep their defaults wherever this is
 * passed on.
 */
const dayText = (day: string): string => dateText(day)

/** Hands the customer their account, on paper or as a message. */
export function KhataSheet({ ledger, name, gstin }: KhataSheetProps) {
  const [paper, setPaper] = useState<KhataPaper>('A4')
  const seller = useKeptSeller()
  const kirana = useTrade() === 'kirana'
  // `||` also catches a name that is empty once trimmed, so a missing seller and a blank name both
  // become the general words.
  const shopName = (seller && sellerName(seller)?.trim()) || tr('our shop')
  const shopHead = useShopHead(shopName)

  async function print(): Promise<void> {
    // The page size is worked out from the same `khata`, `paper` and `words` as the HTML. If they
    // differed, the content would no longer fit the size it is printed at.
    const [khata, words] = [khataOf(ledger, name, gstin), khataWords(kirana)]
    const html = khataHtml(khata, paper, words, shopHead, formatPaise, dayText)
    const { ok } = await printSheetHtml(html, khataSize(paper, khata, words))
    if (!ok) alert(tr('Could not print.'), tr('Share it instead.'))
  }
  // The statement is built at the press and not at each render, from the ledger held at that
  // moment.
  const share = () => {
    const khata = khataOf(ledger, name, gstin)
    // Whoever closes the share sheet has changed their mind.
    shareText(khataText(khata, khataWords(kirana), shopName, formatPaise, dayText)).catch(
      () => undefined,
    )
  }
  return (
    <>
      <Chips
        label={tr('Paper')}
        items={KHATA_PAPERS.map((key) => ({ key, label: tr(PAPER_LABEL[key]) }))}
        value={paper}
        onChange={setPaper}
      />
      <View style={styles.row}>
        <Btn
          label={kirana ? tr('Print khata') : tr('Print statement')}
          onPress={() => void print()}
          style={styles.button}
        />
        <Btn kind="ghost" label={tr('Share')} onPress={share} style={styles.button} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginBottom: 14 },
  button: { flex: 1 },
})
