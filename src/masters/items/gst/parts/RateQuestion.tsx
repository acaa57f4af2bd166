/*
 * Puts the question that decides a code's GST rate and writes the picked option into the draft.
 * Question and answer come from `gstOfDraft`: an answer drawn from the item's name is shown as one
 * line with its rate, and otherwise the whole box appears. A pick goes through `change` and
 * returns as the user's own answer.
 */
import { optionRate } from '#/billing/legalRate'
import { GstQuestionBox } from '#/billing/parts/GstQuestionBox'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import type { ItemFormState } from '#/masters/items/form/useItemForm'

/** Asks what the rate of a code hangs on, unless the item's name tells it. */
export function RateQuestion({ form }: { form: ItemFormState }) {
  const { draft, change, gst, trade } = form
  const { question, answer, answeredBy, code } = gst
  if (!question) return null
  // The link turns `nameMayAnswer` off, after which `gstOfDraft` finds no answer in the name and
  // the box takes the place of this line.
  if (answeredBy === 'name' && answer) {
    const rate = answer.exempt ? tr('Nil') : `${answer.rateBps / 100}%`
    return (
      <>
        <Words>{trf('Answered from the item name: {0}.', `${tr(answer.label)} · ${rate}`)}</Words>
        <Link
          label={tr('Not right? Choose again')}
          onPress={() => change({ nameMayAnswer: false })}
        />
      </>
    )
  }
  // Not every question has words of its own; the general sentence then names the kind and prefix.
  const asked =
    question.question ??
    trf('The GST rate for {0} {1} depends on how it is sold.', question.kind, question.prefix)
  const isKitchens = trade === 'restaurant' && draft.extras.notForSale
  // The answer is stored with its code, so it no longer counts once another code is typed. As
  // `nameMayAnswer` goes off too, the name does not answer in its place then.
  return (
    <>
      <GstQuestionBox
        question={
          isKitchens ? trf('Kitchen ingredient - answer for how you buy it. {0}', tr(asked)) : asked
        }
        options={question.options}
        chosen={answer?.variant ?? null}
        itemName={draft.name}
        onPick={(option) =>
          change({
            answer: { code, variant: option.variant },
            rateBps: optionRate(option),
            rateCode: code,
            nameMayAnswer: false,
          })
        }
      />
      {answer?.variant === 'default' && (trade === 'restaurant' || trade === 'automobile') && (
        <Words tone="quiet">
          {trade === 'restaurant'
            ? tr(
                'Answered for a restaurant: on a table bill this item is billed at the dish rate whatever you pick here. The answer matters only when it is sold on its own. Tap the other answer if it is.',
              )
            : tr(
                'Answered for a motor-spares shop: not a bicycle part or tyre. Tap the other answer if it is one.',
              )}
        </Words>
      )}
    </>
  )
}
