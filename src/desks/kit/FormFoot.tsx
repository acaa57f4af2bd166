import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { SAVE_RIGHTS } from '#/settings/team/rules/saveRights'
import { useOnlyLooks } from '#/settings/team/useMaySave'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Guided } from '#/ui/page/GuideAnchor'
import { Err } from './Err'
import { KeptWords } from './KeptWords'
import type { DeskForm } from './useDeskForm'
import { useMayPress } from './useMayPress'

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

/** The end of a form: what became of the last press, and its buttons. */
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
  const onlyLooks = useOnlyLooks()
  return (
    <View style={{ marginTop: 8 }}>
      {form.savedNow ? (
        <Words tone="warning">{trf('As it is saved now: {0}', form.savedNow)}</Words>
      ) : null}
      {onlyLooks && !(sends in SAVE_RIGHTS) && (
        <Err text={tr('Your account cannot save this. Ask the owner.')} />
      )}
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
              disabled={busy || disabled || !mayPress || onlyLooks}
              onPress={() => save()}
            />
          </Guided>
        </View>
        {children}
      </BtnRow>
    </View>
  )
}
