/*
 * Asks for the details of a business and creates it, either as the first of an account or as one
 * more under the same login. All field groups edit one shared form through the same change
 * function, and checkBusiness decides from it whether the button may be pressed. The two modes
 * then part: the first business is made with the onboarding token and ends in signing out, while
 * another one goes through useOtherShop.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { getOnboardingToken } from '#/net/session'
import { alert } from '#/platform/alert'
import { BackButton } from '#/ui/BackButton'
import { fonts } from '#/ui/theme/theme'
import { Consents } from '../parts/business/Consents'
import { FssaiField } from '../parts/business/FssaiField'
import { GstinField } from '../parts/business/GstinField'
import { ModuleRows } from '../parts/business/ModuleRows'
import { NameField, TradeFields } from '../parts/business/TradeFields'
import { JoinTeamSheet } from '../parts/JoinTeamSheet'
import { SetupCard } from '../parts/SetupCard'
import { SignInButton } from '../parts/SignInButton'
import { TextLink } from '../parts/TextLink'
import { useCall } from '../parts/useCall'
import { useInvitation } from '../parts/useInvitation'
import { messageOf } from '../session/messageOf'
import { useOtherShop } from '../session/useOtherShop'
import { makeBusiness } from '../setup/makeBusiness'
import {
  type BusinessForm,
  checkBusiness,
  EMPTY_FORM,
  newBusinessOf,
} from '../setup/rules/businessForm'
import { useAuth } from '../useAuth'

interface CreateBusinessScreenProps {
  /** The first business of an account, or one more under the same login. */
  mode?: 'onboarding' | 'addAnother'
  /**
   * Used in the addAnother mode alone, for the back button and Cancel. In onboarding it is ignored
   * even when given.
   */
  onBack?: () => void
}

/**
 * Title and text of the message for a failure; both ways of creating share it.
 */
const notMade = (error: unknown): [string, string] => [
  tr('Could not create business'),
  messageOf(error),
]

export function CreateBusinessScreen({ mode = 'onboarding', onBack }: CreateBusinessScreenProps) {
  const { signOut } = useAuth()
  const first = useCall(notMade)
  const another = useOtherShop(notMade)
  // Both hooks run in either mode, since React needs the same hooks at each drawing. The mode
  // picks which of them is used, so either one being busy blocks the button.
  const busy = first.busy || another.busy
  const [form, setForm] = useState(EMPTY_FORM)
  // Merges into the newest form rather than the one last drawn, so two fields changed before a
  // redraw both keep their values.
  const change = (changes: Partial<BusinessForm>) => setForm((now) => ({ ...now, ...changes }))
  const { isNamed, isAgreed } = checkBusiness(form)
  const isFirst = mode === 'onboarding'

  const makeFirst = async () => {
    // The token is fetched inside the run, so waiting for it counts as part of the same call as
    // making the business.
    const made = await first.run(async () =>
      makeBusiness(newBusinessOf(form), await getOnboardingToken()),
    )
    // Without a result it ends here: the success message and the signing out must not follow a
    // failed call.
    if (!made) return
    // Signing out waits for OK, so the person can read why the login comes up again.
    alert(tr('Business created'), tr('Sign in once more to enter your workspace.'), [
      { text: 'OK', onPress: () => void signOut() },
    ])
  }

  // No onboarding token is passed here, unlike for the first business.
  const makeAnother = () => another.go(() => makeBusiness(newBusinessOf(form)))

  return (
    <SetupCard
      title={isFirst ? tr('Set up your business') : tr('Add another business')}
      sub={
        isFirst
          ? tr("You're signed in — just tell us about your business")
          : tr('Same questions as when you signed up. Your other business stays as it is.')
      }
      top={!isFirst && onBack && <BackButton onPress={onBack} />}
    >
      <NameField form={form} onChange={change} />
      <TradeFields form={form} onChange={change} />
      <GstinField form={form} onChange={change} />
      <FssaiField form={form} onChange={change} />
      <ModuleRows form={form} onChange={change} />
      <Consents form={form} onChange={change} />
      <View style={styles.button}>
        <SignInButton
          label={tr('Create Business →')}
          onPress={() => void (isFirst ? makeFirst() : makeAnother())}
          enabled={isNamed && isAgreed && !busy}
          busy={busy}
        />
      </View>
      {isFirst ? (
        <FirstLinks onSignOut={() => void signOut()} />
      ) : (
        onBack && (
          <Text style={styles.link}>
            <TextLink onPress={onBack}>{tr('Cancel')}</TextLink>
          </Text>
        )
      )}
    </SetupCard>
  )
}

/** The other ways on for somebody without a business. */
function FirstLinks({ onSignOut }: { onSignOut: () => void }) {
  // Kept in this component so that the invitation and its sheet exist in onboarding alone. The
  // sheet stays mounted and is shown or hidden by isOpen.
  const invitation = useInvitation()
  return (
    <>
      <Text style={styles.link}>
        <TextLink onPress={invitation.open}>{tr('Invited to a shop? Join it instead')}</TextLink>
      </Text>
      <Text style={styles.link}>
        <TextLink onPress={onSignOut}>{tr('Sign out')}</TextLink>
      </Text>
      <JoinTeamSheet visible={invitation.isOpen} onClose={invitation.close} mode="onboarding" />
    </>
  )
}

const styles = StyleSheet.create({
  button: { marginTop: 10 },
  link: {
    fontFamily: fonts.medium,
    fontSize: 13,
    lineHeight: 20,
    textAlign: 'center',
    marginTop: 14,
  },
})
