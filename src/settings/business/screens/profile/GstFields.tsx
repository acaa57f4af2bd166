/*
 * Edits the GSTIN, the PAN, the day GST starts and the filing frequency, all through set of the
 * shared details form. The GSTIN leads: typing it can fill the PAN as well, and once it is filled
 * in without a problem, GstinFetch is offered and its findings pass through registeredDetails into
 * the form. A composition shop is not asked how often it files.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trk } from '#/i18n/tr'
import { GstinFetch } from '#/masters/parties/form/parts/GstinFetch'
import { registeredDetails } from '#/settings/business/rules/registeredDetails'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Section } from '#/ui/page/Section'
import { panFromGstin, panMatchesGstin } from '#/settings/business/rules/panOfGstin'
import { DetailField } from './DetailField'
import { PanField } from './PanField'
import type { DetailsForm } from './useDetailsForm'

/**
 * The first of each pair is the value stored in gstFilingFrequency. The second is passed to tr
 * only when the chip is drawn.
 */
const FILING = [
  ['MONTHLY', trk('Every month')],
  ['QUARTERLY', trk('Every three months (QRMP)')],
] as const

export function GstFields({ form }: { form: DetailsForm }) {
  const { details, profile, canEdit, set } = form
  // Gives DetailField the changes for one keystroke: the GSTIN alone, or the GSTIN and the PAN
  // together.
  const typedGstin = (text: string) => {
    const gstin = text.toUpperCase()
    const pan = panFromGstin(gstin)
    // The PAN follows only while the pair held before this keystroke agrees, so a PAN that was
    // typed to differ is not overwritten. A GSTIN such as 24ABCDE1234F1Z5 carries the PAN
    // ABCDE1234F in its third to twelfth characters. When no PAN can be read from the text, the
    // old one stays.
    return pan !== null && panMatchesGstin(details.pan, details.gstin) ? { gstin, pan } : { gstin }
  }
  return (
    <>
      <Section>{tr('GST registration')}</Section>
      <Card>
        <DetailField
          form={form}
          of="gstin"
          label={tr('GSTIN')}
          autoCapitalize="characters"
          maxLength={15}
          typed={typedGstin}
        />
        {details.gstin.trim() !== '' && form.problemOf('gstin') === null && (
          <View style={styles.fetch}>
            <GstinFetch
              gstin={details.gstin}
              disabled={!canEdit}
              onUse={(found) => set(registeredDetails(details, found))}
            />
          </View>
        )}
        <PanField form={form} />
        <DetailField
          form={form}
          of="gstRegisteredOn"
          label={tr('GST starts on')}
          isDay
          placeholder="2026-11-01"
          hint={tr(
            'The "valid from" date on your GST certificate. Bills before this date stay bills of supply.',
          )}
          maxLength={10}
        />
        {profile.registrationType !== 'composition' && (
          <>
            <Body style={styles.question}>{tr('How often do you file GST returns?')}</Body>
            <Chips>
              {FILING.map(([key, label]) => (
                <Chip
                  key={key}
                  label={tr(label)}
                  active={details.gstFilingFrequency === key}
                  disabled={!canEdit}
                  onPress={() => set({ gstFilingFrequency: key })}
                />
              ))}
            </Chips>
          </>
        )}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({ fetch: { marginTop: 10 }, question: { marginTop: 14 } })
