/*
 * Shows one licence as a page, for adding a new one or for working on one that exists.
 * useLicenceForm holds the form and the actions on it, and the same state object goes to
 * ReadingBox and LicenceFields, so all parts work on one form. Three things decide what can be
 * done: mayChange shuts the fields and takes the saving, attaching and removing away, `editing`
 * brings the part about the scan, and being offline disables the buttons that need the server.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  DOCUMENT_CATEGORIES,
  licenceKindOffered,
} from '#/settings/business/documents/rules/categories'
import { withCategory } from '#/settings/business/documents/rules/licenceForm'
import { LicenceFields } from './LicenceFields'
import { ReadingBox } from './ReadingBox'
import { type LicenceFormOptions, useLicenceForm } from './useLicenceForm'

/**
 * Text and not numbers, because the days serve as chip keys and are compared with
 * form.remindDaysBefore as they are.
 */
const WARNINGS = ['15', '30', '60', '90'] as const

/**
 * Carries the options of useLicenceForm along with the screen's own props. What AddDocument does
 * not take out by name goes on to the hook untouched, so a new option there needs no change here.
 */
interface AddDocumentProps extends LicenceFormOptions {
  online: boolean
  mayChange: boolean
  onBack: () => void
  onPrivacy?: (() => void) | undefined
}

/** A new licence, or one that is changed, renewed or removed. */
export function AddDocument({
  online,
  mayChange,
  onBack,
  onPrivacy,
  ...options
}: AddDocumentProps) {
  const t = useTheme()
  // Absent for a new licence. It decides the title, the words on the save button and whether the
  // scan can be reached at all.
  const { editing } = options
  const state = useLicenceForm(options)
  const { form, set, problem, isSaving, isReady, isAiOff } = state
  // Leaving goes through useAskedBack with whether something was typed, so the screen must get
  // this `back` and not the plain onBack.
  const back = useAskedBack(state.isTyped, onBack)
  const { ready, profile, prefOn } = useTradeView()
  // Worked out on each render from the trade, its settings, the food preference and the kind
  // chosen now. For somebody who may only look, the chips below are cut down to the chosen kind,
  // and the warning days likewise, so there is no other choice to tap.
  const offered = DOCUMENT_CATEGORIES.filter(({ id }) =>
    licenceKindOffered(id, form.category, ready, profile.settings, prefOn('shop.sellsFood')),
  )
  const saveWords = editing ? tr('Save changes') : tr('Save licence')
  // Attaching and removing act on a saved licence, so that part waits for `editing`, and the foot
  // tells a new one to save first. Both are off during a save and while offline; opening a scan
  // needs only the connection. The size is rounded to whole KB but never below 1: 300 bytes show
  // as 1 KB, 1536 bytes as 2 KB. The end date is required only when a seed was passed in.
  return (
    <Screen title={editing?.name ?? tr('Add a licence')} onBack={back} online={online}>
      {mayChange ? (
        <ReadingBox state={state} editing={editing} />
      ) : (
        <Note>{tr('Only the owner or an admin can change these details.')}</Note>
      )}
      {isAiOff && onPrivacy && (
        <Btn
          kind="ghost"
          label={tr('Open Privacy')}
          onPress={onPrivacy}
          style={{ marginBottom: 14 }}
        />
      )}
      <Label>{tr('WHAT KIND')}</Label>
      <Chips
        label={tr('WHAT KIND')}
        items={(mayChange ? offered : offered.filter(({ id }) => id === form.category)).map(
          ({ id, label }) => ({ key: id, label: tr(label) }),
        )}
        value={form.category}
        onChange={(category) => set(withCategory(form, category))}
      />
      <LicenceFields state={state} needsEnd={options.seed !== undefined} isShut={!mayChange} />
      <Label>{tr('WARN ME THIS MANY DAYS BEFORE')}</Label>
      <Chips<string>
        label={tr('WARN ME THIS MANY DAYS BEFORE')}
        items={WARNINGS.filter((days) => mayChange || days === form.remindDaysBefore).map(
          (days) => ({ key: days, label: trf('{0} days', days) }),
        )}
        value={form.remindDaysBefore}
        onChange={(remindDaysBefore) => set({ remindDaysBefore })}
      />
      <Foot style={styles.foot}>{tr('Each licence keeps its own warning window.')}</Foot>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      {mayChange && (
        <Btn
          label={isSaving ? tr('Saving…') : saveWords}
          disabled={!isReady || !online}
          onPress={state.save}
        />
      )}
      {editing && (
        <View style={styles.scan}>
          <Label>{tr('SCAN')}</Label>
          <Text style={[styles.words, { color: t.textSecondary }]}>
            {editing.file
              ? trf(
                  '{0} · {1} KB',
                  editing.file.name,
                  Math.max(1, Math.round(editing.file.bytes / 1024)),
                )
              : tr('No scan attached yet.')}
          </Text>
          <View style={styles.buttons}>
            {mayChange && (
              <FilePickButton
                small
                label={editing.file ? tr('Replace scan') : tr('Attach PDF or photo')}
                disabled={isSaving || !online}
                onPress={() => state.attach(editing)}
              />
            )}
            {editing.file && (
              <Btn
                kind="ghost"
                label={tr('Open scan')}
                disabled={!online}
                onPress={() => state.openScan(editing)}
                style={styles.small}
              />
            )}
          </View>
          {mayChange && (
            <Pressable
              role="button"
              disabled={isSaving || !online}
              onPress={() => state.remove(editing)}
              style={styles.remove}
            >
              <Text style={[styles.link, { color: t.danger }]}>{tr('Remove this licence')}</Text>
            </Pressable>
          )}
        </View>
      )}
      <Foot>
        {trf(
          '{0}Reminders appear in the app; they are not sent by SMS or email yet.',
          editing ? '' : tr('Save first, then tap the licence to attach its scan. '),
        )}
      </Foot>
    </Screen>
  )
}

/**
 * `remove` is 44 high although its words are set at 13, which leaves room for a finger. alignSelf
 * keeps it as narrow as its words, so a tap beside them on the same row does not remove the
 * licence.
 */
const styles = StyleSheet.create({
  foot: { marginTop: 0, marginBottom: 16 },
  scan: { marginTop: 22 },
  words: { fontFamily: fonts.medium, fontSize: textSize.label, marginBottom: 10 },
  buttons: { flexDirection: 'row', gap: 8, alignItems: 'center' },
  small: { minHeight: 36, paddingVertical: 4 },
  remove: { minHeight: 44, justifyContent: 'center', alignSelf: 'flex-start', marginTop: 8 },
  link: { fontFamily: fonts.semibold, fontSize: 13 },
})
