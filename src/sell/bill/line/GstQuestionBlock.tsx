/*
 * Puts the open GST question of a line's item on the screen and files the answer in one of two
 * places. Whoever may change the catalogue saves it to the item; anybody else gives it to this
 * bill's draft, so billing need not wait for them.
 */
import { owedQuestion } from '#/billing/gstQuestions'
import { optionRate } from '#/billing/legalRate'
import { GstQuestionBox } from '#/billing/parts/GstQuestionBox'
import type { GstAnswerOption } from '#/billing/rateBook'
import { saveGstAnswer } from '#/billing/saveGstAnswer'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useBooking } from '#/ui/page/useBooking'
import { itemTaxOf } from '../draft/itemTaxes'
import { changeItem } from './changeItem'
import type { LineProps } from './LineProps'

/** Asks what the item's code leaves open about its GST rate. */
export function GstQuestionBlock({ row, setting, change }: LineProps) {
  const { busy, book } = useBooking()
  const mayChange = canDo(useMyBoxes(), 'catalog.write')
  const { product } = row
  // Even a composition dealer must answer before a new item can reach the books.
  const isAsked = product && (!setting.modes.billOfSupply || product.serverId === null)
  const question = isAsked ? owedQuestion(setting.questions, product) : null
  if (!product || !question) return null

  // The item comes as an argument because product could still be null by its type in here.
  async function answer(item: NonNullable<typeof product>, option: GstAnswerOption): Promise<void> {
    const { online } = setting
    if (!mayChange) {
      const answered = { gstVariant: option.variant, gstRateBps: optionRate(option) }
      // The order matters: the answered variant and rate replace the item's own, and its other tax
      // values stay.
      const tax = { ...itemTaxOf(item), ...answered }
      change({ do: 'tax', productId: item.id, tax })
      return
    }
    // Sets busy while the saving runs, which the box is told.
    await book(() => changeItem(item, () => saveGstAnswer(item, option), { online, change }))
  }
  return (
    <GstQuestionBox
      question={question.question ?? ''}
      options={question.options}
      chosen={product.gstVariant}
      busy={busy}
      itemName={product.name}
      onPick={(option) => void answer(product, option)}
    />
  )
}
