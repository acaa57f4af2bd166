/*
 * Shows one question about a scanned paper at a time, with a way to skip them all. The question's
 * code picks the body: what the paper is for, or how many pieces a pack holds. Answers go out
 * through the callbacks and the card itself does not change the draft or move to the next
 * question; the parent does that by passing other props. Only the number being typed and its
 * refusal are kept here.
 */
import { qtyText } from '#/billing/units'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { packWordOf, packWordText } from '../rules/packWords'
import { packAnswerOf, type ScanQuestion, type WhatAnswer } from '../rules/questions'
import type { ScanDraftV2, ScanLine } from '../rules/scanDraft'
import { Title } from './Title'

/**
 * Skipping one question and skipping them all are separate callbacks. The button that says not to
 * add the paper is neither of these: it is an answer, 'skip', given through onWhat.
 */
interface ScanQuestionCardProps {
  draft: ScanDraftV2
  question: ScanQuestion
  step: number
  of: number
  onWhat: (what: WhatAnswer) => void
  onPack: (lineIndex: number, pieces: string) => void
  onSkip: () => void
  onSkipAll: () => void
}

/** Asks one thing about a paper before anything is filled in. */
export function ScanQuestionCard(props: ScanQuestionCardProps) {
  const { draft, question, step, of, onWhat, onPack, onSkip, onSkipAll } = props
  const t = useTheme()
  const { code, lineIndex } = question
  const line = lineIndex === null ? undefined : draft.lines[lineIndex]
  return (
    <Card gap={10} label={tr('A quick question')}>
      <View style={styles.head}>
        <Text style={[styles.step, { color: t.accentInk }]}>
          {trf('Question {0} of {1}', step, of)}
        </Text>
        <Link label={tr('Skip the questions')} onPress={onSkipAll} />
      </View>
      {code === 'WHAT_IS_THIS' && (
        <>
          <Title>{tr('What is this bill for?')}</Title>
          <Words>
            {tr(
              'It does not look like an ordinary supplier bill, so we ask before filling anything in.',
            )}
          </Words>
          <Btn label={tr('Goods for the shop')} onPress={() => onWhat('goods')} />
          <Btn kind="ghost" label={tr('Company expense')} onPress={() => onWhat('expense')} />
          <Btn
            kind="ghost"
            label={tr('Something else — don’t add it')}
            onPress={() => onWhat('skip')}
          />
        </>
      )}
      {code === 'PACK_SIZE' && line && lineIndex !== null && (
        <PackQuestion
          key={lineIndex}
          line={line}
          onPack={(pieces) => onPack(lineIndex, pieces)}
          onSkip={onSkip}
        />
      )}
    </Card>
  )
}

interface PackQuestionProps {
  line: ScanLine
  onPack: (pieces: string) => void
  onSkip: () => void
}

/**
 * Keyed by line index where it is used, so the next line's question starts with its own number and
 * no leftover refusal.
 */
function PackQuestion({ line, onPack, onSkip }: PackQuestionProps) {
  const t = useTheme()
  // Starts from the pack size on the line, if there is one, so a right reading needs just one
  // press. The field is not reset when the line changes under the same key.
  const [typed, setTyped] = useState(() => qtyText(line.packQty))
  const [isRefused, setRefused] = useState(false)
  // Runs for both the keyboard's submit and the Next button. The parsed answer is handed on, not
  // the raw text; text that yields none marks the box and keeps the question open.
  const answer = () => {
    const pieces = packAnswerOf(typed)
    if (pieces) onPack(pieces)
    else setRefused(true)
  }
  return (
    <>
      <Title>
        {trf(
          'How many pieces are in one {0} of {1}?',
          packWordText(packWordOf(line.unit)),
          line.description?.trim() || tr('this item'),
        )}
      </Title>
      {line.packQty ? <Words>{tr('Read from the bill. Change it if it is wrong.')}</Words> : null}
      <View style={styles.line}>
        <Input
          placeholder={tr('Pieces in one pack')}
          keyboardType="decimal-pad"
          autoFocus
          value={typed}
          onChangeText={(text) => {
            setTyped(text)
            // Editing takes the refusal away at once; the new text is not judged until the next
            // submit.
            setRefused(false)
          }}
          onSubmitEditing={answer}
          style={[styles.box, isRefused && { borderColor: t.warning }]}
        />
        <Words>{tr('pieces')}</Words>
      </View>
      {isRefused && (
        <Words tone="danger" alert>
          {tr('Type a number like 12 or 24.')}
        </Words>
      )}
      <Btn label={tr('Next')} onPress={answer} />
      <Btn kind="ghost" label={tr('Not sure — skip')} onPress={onSkip} />
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  box: { flex: 1, minWidth: 0 },
  step: { fontFamily: fonts.semibold, fontSize: textSize.label },
})
