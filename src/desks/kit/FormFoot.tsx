import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useOnlyLooks } from '#/settings/team/useMaySave'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Guided } from '#/ui/page/GuideAnchor'
import { Err } from './Err'
import { KeptWords } from './KeptWords'
import type { DeskForm } from './useDeskForm'
import { useMayPress } from './useMayPress'
import { useMaySend } from './useMaySend'

interface FormFootProps {
  form: Pick<DeskForm, 'busy' | 'problem' | 'isKept' | 'sends' | 'save'> &
    Partial<Pick<DeskForm, 'isSaved' | 'savedNow'>>
  /** Another word for the button than "Save". */
  label?: string
  guide?: string
  /** What holds from now on, where the form stays as it was saved. */
  saved?: string
  /** One of several forms on a page leaves the strong colour to what comes next. */
  kind?: 'primary' | 'ghost'
  /** Nothing can be saved yet; the page, or the button itself, says why. */
  disabled?: boolean
  /** More to do with the record, beside its Save. */
  children?: ReactNode
}

/**
 * The end of a form: what became of the last press, and its buttons. At its top it says when this account cannot
 * save it.
 */
export function FormFoot({
  form,
  label = tr('Save'),
  saved = tr('Saved.'),
  disabled = false,
  guide,
  kind,
  children,
}: FormFootProps) {
  const { busy, problem, isKept, sends, save } = form
  const { online, mayPress } = useMayPress(sends)
  const maySend = useMaySend(sends)
  // What was typed while somebody had the right is still sent: the server knows.
  const isClosed = useOnlyLooks() && !maySend
  return (
    <View style={{ marginTop: 8 }}>
      {form.savedNow ? (
        <Words tone="warning">{trf('As it is saved now: {0}', form.savedNow)}</Words>
      ) : null}
      {mayPress ? (
        <Err text={problem} />
      ) : (
        <Err text={tr('Saving needs the internet. What you typed stays here.')} />
      )}
      {form.isSaved && !isKept && problem === '' && (
        <Words tone="success" alert>
          {saved}
        </Words>
      )}
      {isKept && problem === '' && <KeptWords />}
      {!online && mayPress && !isKept && (
        <Words tone="quiet">
          {tr('You are offline: this phone keeps it until it can be sent.')}
        </Words>
      )}
      <BtnRow>
        <View style={{ flexGrow: 1, flexShrink: 1 }}>
          <Guided guide={guide}>
            <Btn
              kind={kind}
              label={busy ? tr('Saving…') : label}
              disabled={busy || disabled || !mayPress || isClosed}
              onPress={() => save()}
            />
          </Guided>
        </View>
        {children}
      </BtnRow>
    </View>
  )
}
