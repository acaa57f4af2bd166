/*
 * Shows what became of the GST rates of an import in up to four sections: corrected rates, codes
 * with a question, codes shared by several rates, and unchecked rows. The answers are not kept
 * here: picks comes from the parent, and onPick reports a tapped chip back to it. Lists of rows
 * are cut on screen, but the download builds its table from the whole review. Its button appears
 * once at most: under the corrected rates, or under the shared codes when nothing was corrected.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { SharedRates } from '#/billing/parts/SharedRates'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { useTheme } from '#/ui/theme/theme'
import {
  percentOf,
  type RateAnswers,
  type RateQuestion,
  type RateReview,
  rateReviewTable,
  reviewHasNews,
  type SharedCode,
} from '../rules/rateReview'
import { shareList } from '../shareList'

const MOST_SHOWN = 30

interface RateReviewCardProps {
  review: RateReview
  /**
   * Keyed by the code of the question. A code without an entry counts as "decide later", because
   * Question takes a missing pick as ''.
   */
  picks?: RateAnswers
  /** Left out where there is nothing left to choose. */
  onPick?: (code: string, variant: string) => void
}

/** What an import did with the GST rates of its items, and what only the shop can say of them. */
export function RateReviewCard({ review, picks = {}, onPick }: RateReviewCardProps) {
  const { correctedCount, uncheckedCount, unchecked, questions, shared = [] } = review
  // The test adds up the same four groups that are drawn below, so the card is left out altogether
  // rather than shown empty.
  if (!reviewHasNews(review)) return null
  return (
    <Card>
      {correctedCount > 0 && <Corrected {...review} />}
      {questions.length > 0 && (
        <>
          <Body strong>{tr('Items with two GST rates on one code')}</Body>
          <Body>
            {tr(
              'Choose the right one now, or leave it and answer later on the item. Until answered, the rate in your file is kept.',
            )}
          </Body>
          {questions.map((question) => (
            <Question
              key={question.code}
              question={question}
              onPick={onPick}
              pick={picks[question.code]}
            />
          ))}
        </>
      )}
      {shared.length > 0 && (
        <>
          <Body strong>{tr('Have a look at these GST rates')}</Body>
          <Body>
            {tr(
              'Their HSN code has more than one GST rate. They come in at the rate shown here: where another one fits, change it on the item.',
            )}
          </Body>
          {shared.map((code) => (
            <Shared key={code.code} {...code} />
          ))}
          {correctedCount === 0 && shared.some(({ items }) => items.length > MOST_SHOWN) && (
            <Download {...review} />
          )}
        </>
      )}
      {uncheckedCount > 0 && (
        <>
          <Body strong>{`${tr('Not in the GST rate book')} (${uncheckedCount})`}</Body>
          <Body>
            {tr('These keep the rate in your file. Your CA is asked to confirm each one.')}
          </Body>
          {unchecked.slice(0, MOST_SHOWN).map(({ row, name, code, toBps }) => (
            <Body key={row} dim>
              {`${trf('Row {0}:', row)} ${name} · ${code} · ${percentOf(toBps)}`}
            </Body>
          ))}
        </>
      )}
    </Card>
  )
}

function Shared({ code, rates, items }: SharedCode) {
  // Counted for each code by itself, so every shared code may show up to 30 items.
  const more = items.length - MOST_SHOWN
  return (
    <View style={{ marginTop: 10 }}>
      <Body strong>{`HSN ${code}`}</Body>
      <SharedRates rates={rates} />
      {items.slice(0, MOST_SHOWN).map(({ row, name, fromBps, toBps }) => {
        // The old rate is shown only where the file had one and it differs: 1200 and 1800 give
        // "12% → 18%", while null or 1800 with 1800 gives "18%" alone.
        const before = fromBps === null || fromBps === toBps ? '' : `${percentOf(fromBps)} → `
        return (
          <Body key={row}>{`${trf('Row {0}:', row)} ${name}: ${before}${percentOf(toBps)}`}</Body>
        )
      })}
      {more > 0 && (
        <Body dim>{trf('…and {0} more. Download the list to see them all.', more)}</Body>
      )}
    </View>
  )
}

function Download(review: RateReview) {
  const t = useTheme()
  const [failed, setFailed] = useState(false)

  async function download(): Promise<void> {
    // The order has to match the cells that rateReviewTable writes: row, name, code, old rate, new
    // rate, reason. The table copies these headings as its first line without looking at them.
    const headings = [
      tr('Row (the first row under the heading is 1)'),
      tr('Item name'),
      tr('HSN code'),
      tr('Rate in your file'),
      tr('Rate saved'),
      tr('Why'),
    ]
    const table = rateReviewTable(review, headings)
    setFailed(!(await shareList(table, 'gst-rates-in-this-import.csv')))
  }

  return (
    <>
      <Btn ghost label={tr('Download the GST rate list')} onPress={() => void download()} />
      {failed && <Body style={{ color: t.danger }}>{tr('Could not save that list.')}</Body>}
    </>
  )
}

function Corrected(review: RateReview) {
  const { correctedCount, corrected } = review
  const shown = corrected.slice(0, MOST_SHOWN)
  // Measured against correctedCount, the number in the heading: 50 corrected with 30 shown leave
  // 20.
  const more = correctedCount - shown.length
  return (
    <View style={{ marginBottom: 12 }}>
      <Body strong>{`${tr('GST rates changed to match the law')} (${correctedCount})`}</Body>
      <Body>
        {tr(
          'These items are saved at the GST rate the law gives for their code, not the rate in your file.',
        )}
      </Body>
      {shown.map(({ row, name, fromBps, toBps, reason }) => (
        <View key={row} style={{ marginTop: 6 }}>
          <Body strong>
            {`${trf('Row {0}:', row)} ${name}: ${percentOf(fromBps)} → ${percentOf(toBps)}`}
          </Body>
          <Body dim>{reason}</Body>
        </View>
      ))}
      {more > 0 && <Body>{trf('…and {0} more. Download the list to see them all.', more)}</Body>}
      <Download {...review} />
    </View>
  )
}

interface QuestionProps {
  question: RateQuestion
  pick: string | undefined
  /**
   * Taken from the props of the card, so the two signatures cannot drift apart.
   */
  onPick: RateReviewCardProps['onPick']
}

/**
 * Without onPick the chips are left out and the question stands alone with its code and number of
 * items.
 */
function Question({ question: asked, pick = '', onPick }: QuestionProps) {
  const { code, rowCount, question, options } = asked
  // The empty variant is also the default of pick, so an unanswered question has this chip active.
  // answersOf drops empty variants, which keeps "decide later" out of the given answers. An option
  // at 500 basis points ends in "— 5%".
  const choices = [
    { variant: '', label: tr('Decide later (keep the rate in the file)') },
    ...options.map(({ variant, label, rateBps }) => ({
      variant,
      label: `${tr(label)} — ${percentOf(rateBps)}`,
    })),
  ]
  return (
    <View style={{ marginTop: 10 }}>
      <Body strong>{`${trf('Code {0} · {1} items', code, rowCount)} — ${tr(question)}`}</Body>
      {onPick && (
        <Chips>
          {choices.map(({ variant, label }) => (
            <Chip
              key={variant}
              label={label}
              active={variant === pick}
              onPress={() => onPick(code, variant)}
            />
          ))}
        </Chips>
      )}
    </View>
  )
}
