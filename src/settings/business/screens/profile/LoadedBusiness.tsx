/*
 * Lays out the business page around two separate forms. The details form is shared by the field
 * groups and saved from SaveBar, while starting GST has a form of its own. Both are created here,
 * so that leaving the page can take account of typing in either. The cards below them share one
 * set of card props.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { useAskedBack } from '#/ui/page/useAskedBack'
import { runsBusiness } from '#/settings/business/rules/roles'
import type { RuleFacts } from '#/settings/business/rules/ruleFacts'
import { AddressFields } from './AddressFields'
import type { CardProps } from './CardProps'
import { GstFields } from './GstFields'
import { ItcSchemeCard } from './ItcSchemeCard'
import { LicenceFields } from './LicenceFields'
import { RuleFactsCard } from './RuleFactsCard'
import { SaveBar } from './SaveBar'
import { SectionsCard } from './SectionsCard'
import { SetupFactsCard } from './SetupFactsCard'
import { ShopFields } from './ShopFields'
import { StartGst } from './StartGst'
import { useDetailsForm } from './useDetailsForm'
import { useStartGst } from './useStartGst'

/**
 * The right to manage is left out because it is worked out here from the profile.
 */
interface LoadedBusinessProps extends Omit<CardProps, 'canManage'> {
  facts: RuleFacts | null
  onBack: () => void
}

export function LoadedBusiness(business: LoadedBusinessProps) {
  const { profile, facts, online, onSaved, onBack } = business
  // Worked out once, so the details form, the cards and the save bar all go by the same answer.
  const canManage = runsBusiness(profile)
  const card: CardProps = { profile, canManage, online, onSaved }
  const form = useDetailsForm(card)
  const gst = useStartGst(profile, onSaved)
  const back = useAskedBack(form.isTyped || gst.isTyped, onBack)
  // The card that starts GST stays to tell what has begun.
  const [beganWithoutGst] = useState(profile.registrationType === 'unregistered')
  // A registration type that is not set counts as registered here.
  const isRegistered = profile.registrationType !== 'unregistered'
  return (
    <View style={styles.screen}>
      <Page title={tr('Your business')} sub={tr('As your bills print it')} onBack={back}>
        {!online && <Note>{tr('These need a connection.')}</Note>}
        {!canManage && <Note>{tr('Only the owner or an admin can change these details.')}</Note>}
        <ShopFields form={form} />
        <LicenceFields form={form} card={card} />
        <AddressFields form={form} />
        {isRegistered && <GstFields form={form} />}
        {beganWithoutGst && canManage && <StartGst form={gst} online={online} />}
        <SectionsCard {...card} />
        <ItcSchemeCard {...card} />
        <SetupFactsCard {...card} details={form} />
        <RuleFactsCard {...card} facts={facts} />
      </Page>
      {/* Whoever has typed the GSTIN would take it for the button that starts GST. */}
      {canManage && !gst.isOpen && <SaveBar form={form} online={online} />}
    </View>
  )
}

/**
 * The screen takes the full height, with SaveBar beside Page and not inside it, so the bar stays
 * at the foot.
 */
const styles = StyleSheet.create({ screen: { flex: 1 } })
