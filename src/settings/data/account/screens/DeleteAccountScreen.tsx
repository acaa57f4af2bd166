/*
 * Leads a person through deleting their account or the business in two steps: request a code, then
 * confirm with it. `useErasure` holds the whole state of the process, and the screen and `Confirm`
 * merely show that object and call its methods. The second step appears once `work.sent` is true,
 * while the facts about what is lost stand above both steps. Support contacts stay below
 * throughout, for whoever cannot receive a code.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { type ErasureScope, nameMatches } from '../rules/erasure'
import { type Erasure, useErasure } from '../useErasure'
import { useMayDeleteBusiness } from '../useMayDeleteBusiness'
import { ErasureFacts } from './ErasureFacts'
import { SupportLinks } from './SupportLinks'

interface DeleteAccountScreenProps {
  /**
   * Left out, it means the person's own account, so a caller has to name the business explicitly
   * to delete it.
   */
  mode?: ErasureScope
  onBack: () => void
}

/** Deletes the person's account, or the whole business, after telling what that means. */
export function DeleteAccountScreen({ mode = 'account', onBack }: DeleteAccountScreenProps) {
  const mayDelete = useMayDeleteBusiness()
  // Called before the early return below, because hooks must run in the same order on every
  // render.
  const work = useErasure(mode)
  const isBusiness = mode === 'business'
  const title = isBusiness ? tr('Delete my business') : tr('Delete my account')
  // Compared with `false` itself: an answer that is not known yet shows the full page instead of a
  // refusal that might vanish a moment later. In account mode the answer plays no part.
  if (isBusiness && mayDelete === false) {
    return (
      <Page title={title} onBack={onBack}>
        <Note tone="warning">
          {tr('Only the owner, or an admin the owner allowed, can delete the business.')}
        </Note>
      </Page>
    )
  }
  return (
    <Page title={title} sub={tr('Needs an internet connection')} onBack={onBack}>
      {!work.online && (
        <Note tone="warning">
          {tr('This needs the internet. Connect, then come back — nothing has been deleted.')}
        </Note>
      )}
      <Body style={{ marginBottom: 14 }}>
        {isBusiness
          ? tr(
              'Only the owner, or an admin the owner allowed, can do this. The business is gone for everyone, at once. Here is exactly what happens.',
            )
          : tr('This erases you, not your business. Here is exactly what happens.')}
      </Body>
      <ErasureFacts scope={mode} />
      <Body dim style={{ marginBottom: 14 }}>
        {tr(
          'If you only want a copy of your data, go back and tap "Get a copy of my data" first. You do not have to delete anything to get it.',
        )}
      </Body>
      <Section>{tr('Step 1 — get a code')}</Section>
      <Btn
        ghost={work.sent}
        label={work.sent ? tr('Send the code again') : tr('Send a code to my email')}
        disabled={!work.online || work.busy}
        onPress={() => void work.sendCode()}
      />
      {work.sent && <Confirm work={work} isBusiness={isBusiness} label={title} />}
      <View style={{ height: 18 }} />
      <Section>{tr('Cannot get the code?')}</Section>
      <Note tone={work.needsSupport ? 'warning' : undefined}>
        {tr(
          'Contact customer support. They can delete it for you after checking it is really you.',
        )}
      </Note>
      <SupportLinks />
    </Page>
  )
}

interface ConfirmProps {
  work: Erasure
  isBusiness: boolean
  label: string
}

/**
 * The second step. Each field passes `type` just the value it edits, and the button goes by
 * `work.isReady`, so the conditions for deleting are kept in the hook and not here. `label` is the
 * page title, which makes the last button say in full what it does.
 */
function Confirm({ work, isBusiness, label }: ConfirmProps) {
  const { businessName, typedName, type } = work
  // An empty field is not marked as wrong, so the person does not meet a red box before typing.
  // This colours the field and does not itself hold back the button.
  const isWrong = typedName !== '' && !nameMatches(typedName, businessName)
  // Shared by the email and the mobile code, which have the same form: six characters at most, a
  // number pad, and the hint that lets the phone fill in a received code. `as const` keeps the
  // literal types that the field's props need.
  const code = { keyboardType: 'number-pad', maxLength: 6, autoComplete: 'one-time-code' } as const
  return (
    <>
      <View style={{ height: 18 }} />
      <Section>{tr('Step 2 — confirm')}</Section>
      <Field
        {...code}
        label={tr('Code from your email')}
        value={work.code}
        onChangeText={(typed) => type({ code: typed })}
      />
      {work.phoneCodeRequired && (
        <Field
          {...code}
          label={tr('Code sent to your mobile number')}
          value={work.phoneCode}
          onChangeText={(phoneCode) => type({ phoneCode })}
        />
      )}
      {isBusiness && (
        <Field
          label={trf('Type the business name to confirm: {0}', businessName)}
          autoCapitalize="none"
          danger={isWrong}
          value={typedName}
          onChangeText={(name) => type({ typedName: name })}
        />
      )}
      <Btn
        danger
        label={label}
        disabled={!work.isReady}
        busy={work.busy}
        onPress={() => void work.ask()}
      />
    </>
  )
}
