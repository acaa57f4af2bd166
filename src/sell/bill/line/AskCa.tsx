/*
 * Shows a link under a bill line whose GST rate may be doubted, and behind it a small form for the
 * reason and a believed rate. Sending checks the form, stores the question with the item and
 * remembers the item's id in a set shared by all lines, so that a line drawn anew still knows it
 * was asked. The bill's rate is not touched here.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rememberAskCa } from '#/billing/gstAnswers'
import { owedQuestion } from '#/billing/gstQuestions'
import { askCaBody, rateInDoubt } from '#/billing/legalRate'
import { percentToBps } from '#/billing/typedFields'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import type { Product } from '#/store/records/Product'
import { forgetWithShop } from '#/store/owner/shopMemory'
import { updateProduct } from '#/store/writes/items'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { changeItem } from './changeItem'
import type { LineProps } from './LineProps'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'

/** The items asked about since the application was opened: their lines come and go. */
const asked = new Set<string>()
// The set belongs to the module and outlives every line, so no unmount empties it.
forgetWithShop(() => asked.clear())

/** Lets whoever doubts a GST rate ask the shop's accountant; the bill goes on at the legal rate. */
export function AskCa({ row, view, setting, change }: LineProps) {
  // Null is a closed form, empty strings an open one. The link toggles between them, so closing
  // drops what was typed.
  const [draft, setDraft] = useState<{ reason: string; rate: string } | null>(null)
  const { busy: isSending, book } = useBooking()
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const { product } = row
  const isAsked = product !== null && asked.has(product.id)
  // The product must be known not to be null before its fields are read, so that test stands ahead
  // of them.
  const isInDoubt =
    mayChange &&
    product !== null &&
    !setting.modes.billOfSupply &&
    !product.isLiquor &&
    rateInDoubt({
      hasCode: Boolean(product.hsnCode),
      rateMissing: view.rateBps === null,
      questionOpen: owedQuestion(setting.questions, product) !== null,
      asked: isAsked,
    })
  if (!product || !isInDoubt) return null

  // Takes the item as an argument because the null check on product does not reach into a function
  // declaration.
  async function send(item: Product): Promise<void> {
    const { askCa } = askCaBody(draft, percentToBps)
    // Without a usable question nothing is written, and the form stays open with its text.
    if (!askCa) {
      alert(tr('Tell your CA why in a few words.'))
      return
    }
    const ask = async () => {
      await updateProduct(item, {})
      await rememberAskCa(item.id, askCa)
      // Comes last: if either write throws, the item does not count as asked.
      asked.add(item.id)
    }
    const isSent = await book(() => changeItem(item, ask, { online: setting.online, change }))
    // A failed sending keeps the form as typed. After a good one, closing the form also draws the
    // line again, which a change to the set alone would not do.
    if (!isSent) return
    setDraft(null)
    // The rate is held in hundredths of a percent, so 500 reads as 5%; a null rate gets a sentence
    // without a number.
    alert(
      tr('Ask my CA'),
      item.gstRateBps === null
        ? tr('Your CA will see your question. The item stays at the legal rate until they answer.')
        : trf(
            'Your CA will see your question. The item stays at {0}% until they answer.',
            item.gstRateBps / 100,
          ),
    )
  }
  return (
    <>
      <View style={styles.links}>
        <Link
          label={tr('This rate looks wrong — ask my CA')}
          onPress={() => setDraft(draft ? null : { reason: '', rate: '' })}
        />
        {isAsked && <Words tone="quiet">{tr('Waiting for CA')}</Words>}
      </View>
      {draft && (
        <View style={styles.box}>
          <Input
            placeholder={tr('Why do you think it is different?')}
            value={draft.reason}
            maxLength={500}
            onChangeText={(reason) => setDraft({ ...draft, reason })}
          />
          <Input
            placeholder={tr('Rate you believe, in percent')}
            keyboardType="decimal-pad"
            value={draft.rate}
            onChangeText={(rate) => setDraft({ ...draft, rate })}
          />
          <Btn
            kind="ghost"
            label={tr('Send to my CA')}
            disabled={isSending}
            onPress={() => void send(product)}
          />
          <Words tone="quiet">
            {tr('This bill still uses the legal rate until your CA answers.')}
          </Words>
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  links: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  box: { gap: 8 },
})
