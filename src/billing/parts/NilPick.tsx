/*
 * Lets the user choose a nil GST rate only after naming the goods it is for. Tapping the line
 * opens a list of entries for the option's variant; tapping an entry keeps it in local state,
 * closes the list and enables the answer chip below. That chip hands the option to the parent as
 * it came, without the entry that was picked.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { control, fonts, textSize, useTheme } from '#/ui/theme/theme'
import { annexureMatch, NIL_PICK_LISTS } from '../nilPicks'
import type { GstAnswerOption } from '../rateBook'
import { AnswerChip } from './AnswerChip'

/**
 * Looked up by the option's variant, as the list of entries is. A variant with no words here gets
 * empty texts, and one with no list has no entry to tap.
 */
const WORDS: Readonly<Record<string, { hint: string; answer: string }>> = {
  lifesaving: {
    hint: trk('Nil only if it is one of the listed drugs…'),
    answer: trk('Listed drug'),
  },
  blood_nil: {
    hint: trk('Nil only if it is human blood or one of its components…'),
    answer: trk('Human blood'),
  },
  contraceptive_nil: {
    hint: trk('Nil only if it is a contraceptive…'),
    answer: trk('Contraceptive'),
  },
}

interface NilPickProps {
  option: GstAnswerOption
  /**
   * Comes from the parent and marks the answer chip alone; the entry marked in the list is the
   * local pick.
   */
  chosen: boolean
  busy: boolean
  itemName: string
  onPick: (option: GstAnswerOption) => void
}

/** A nil rate holds for named goods alone, so the user says which one it is before choosing it. */
export function NilPick({ option, chosen, busy, itemName, onPick }: NilPickProps) {
  const theme = useTheme()
  const [open, setOpen] = useState(false)
  const drugs = option.variant === 'lifesaving'
  // For drugs the item's name may already settle the entry, and then the answer can be tapped at
  // once. This runs on the first render only: a name changed later does not move the pick.
  const [picked, setPicked] = useState(() => (drugs ? annexureMatch(itemName) : null))
  const words = WORDS[option.variant]
  // Drug names are shown as they are listed; entries of the other lists are translated.
  const nameOf = (entry: string) => (drugs ? entry : tr(entry))
  return (
    <View style={styles.pick}>
      <Pressable
        role="button"
        aria-expanded={open}
        disabled={busy}
        onPress={() => setOpen(!open)}
        style={[styles.line, { borderColor: theme.inputBorder, backgroundColor: theme.surface }]}
      >
        <Text style={[styles.text, { color: picked ? theme.textPrimary : theme.textSecondary }]}>
          {`${picked ? nameOf(picked) : tr(words?.hint ?? '')}  ▾`}
        </Text>
      </Pressable>
      {open ? (
        <View style={styles.chips} role="radiogroup">
          {(NIL_PICK_LISTS[option.variant] ?? []).map((entry) => (
            <AnswerChip
              key={entry}
              label={nameOf(entry)}
              chosen={entry === picked}
              disabled={busy}
              onPress={() => {
                // Keeps the entry itself and not its translated label, since the list compares
                // entries to mark the chosen one.
                setPicked(entry)
                setOpen(false)
              }}
            />
          ))}
        </View>
      ) : null}
      <View style={styles.chips}>
        <AnswerChip
          label={`${tr(words?.answer ?? '')} · ${tr('Nil')}`}
          chosen={chosen}
          disabled={busy || !picked}
          onPress={() => onPick(option)}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  pick: { gap: 8 },
  line: {
    minHeight: control.btn,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
  },
  text: { fontFamily: fonts.body, fontSize: textSize.body },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
