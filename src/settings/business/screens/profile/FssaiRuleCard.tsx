/*
 * Shows one of three things by the state it is given: a red line when the rule is overridden, a
 * warning with a way round it when the number is missing, and otherwise nothing. The way round has
 * steps: the button opens OverrideForm, the reason goes out with the rule's code through send, and
 * the form closes only when send reports success. The open flag and the reason are kept here, so a
 * failed send leaves both in place.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { FssaiState } from '#/billing/fssai'
import { redLine } from '#/billing/ruleRefusal'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/page/Btn'
import { Note } from '#/ui/page/Note'
import type { CardProps } from './CardProps'
import { DangerText } from '#/settings/business/parts/DangerText'
import { OverrideForm } from '#/settings/business/parts/OverrideForm'
import { useBusinessChange } from '../change/useBusinessChange'

interface FssaiRuleCardProps extends Omit<CardProps, 'profile'> {
  businessId: string
  state: FssaiState
}

/** A food shop without its number: what that means, and the owner's way to bill all the same. */
export function FssaiRuleCard(card: FssaiRuleCardProps) {
  // LicenceFields fills canManage with its isOwner check, not with the runsBusiness check that the
  // page's other cards get.
  const { businessId, state, canManage, online, onSaved } = card
  const { busy, send } = useBusinessChange(businessId, onSaved)
  const [isOpen, setOpen] = useState(false)
  const [reason, setReason] = useState('')
  // Both early returns stay below the hooks, because the state can change while the card is
  // mounted, as when an override is saved.
  if (state === 'overridden') {
    return <DangerText>{redLine('FSSAI_MISSING', tr, trf)}</DangerText>
  }
  if (state !== 'missing') return null

  // Used for cancelling and after a save alike, so the form opens blank the next time.
  const close = () => {
    setOpen(false)
    setReason('')
  }
  const save = async () => {
    // The reason is trimmed only on its way out, so spaces can be typed freely in the box.
    const ruleOverride = { code: 'FSSAI_MISSING', reason: reason.trim() }
    if (await send({ ruleOverride })) close()
  }
  return (
    <View style={styles.block}>
      <Note tone="warning">
        {tr(
          'A food shop must print its 14-digit FSSAI number on every bill. Type it here and save.',
        )}
      </Note>
      {canManage && !isOpen && (
        <View style={styles.button}>
          <Btn
            small
            ghost
            label={tr('Issue bills without it (owner only)')}
            disabled={!online}
            onPress={() => setOpen(true)}
          />
        </View>
      )}
      {isOpen && (
        <OverrideForm
          code="FSSAI_MISSING"
          words={tr('Only the owner can do this. It is recorded and your CA is told.')}
          reason={reason}
          onReason={setReason}
          busy={busy}
          disabled={!online}
          onSave={() => void save()}
          onCancel={close}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginTop: 12 },
  button: { alignSelf: 'flex-start' },
})
