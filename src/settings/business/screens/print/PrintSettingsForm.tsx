/*
 * Lays out the print settings page, which saves in two ways. Texts, switches and chips change the
 * state in `form` and wait for the Save button at the foot. Pictures are stored at once through
 * one `usePictures`, and afterwards only the source that holds the changed picture is loaded
 * again. The parent supplies the loaded data and the functions that reload it.
 */
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { TemplateCatalogue } from '#/sell/issued/delivery/rules/billLook'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Section } from '#/ui/page/Section'
import type { PictureKind } from '#/settings/business/rules/printImages'
import type { MySignature, PrintSettings } from '#/settings/business/rules/printSettings'
import { CertificateRow } from './CertificateRow'
import { LookCard } from './LookCard'
import { PaymentCards } from './PaymentCards'
import { PictureRow } from './PictureRow'
import { PrintField } from './PrintField'
import { usePictures } from './usePictures'
import type { PrintFormState } from './usePrintForm'
import { WhatPrints } from './WhatPrints'

interface PrintSettingsFormProps {
  form: PrintFormState
  settings: PrintSettings
  catalogue: TemplateCatalogue | null | undefined
  logoUrl: string | null | undefined
  /** Undefined while it loads. */
  mine: MySignature | null | undefined
  /**
   * When false, browsing, the picture buttons and Save are off; texts can still be typed.
   */
  online: boolean
  onBrowse: () => void
  /**
   * Three sources, because the logo and the member's own signature are not part of `settings`.
   */
  reload: Record<'settings' | 'logo' | 'mine', () => Promise<void>>
}

/** All that the page's own Save keeps, with the pictures, which go at once. */
export function PrintSettingsForm(props: PrintSettingsFormProps) {
  const { form, settings, catalogue, logoUrl, mine, online, onBrowse, reload } = props
  // The stamp and the shop's signature are both read from `settings`, so every kind without a
  // reload of its own falls to that one.
  const reloadFor = (kind: PictureKind) =>
    kind === 'logo' || kind === 'mine' ? reload[kind]() : reload.settings()
  // The signatory is passed as typed now, not as last saved, so a signature stored at once can
  // carry a name that still waits for Save.
  const pictures = usePictures({
    mine,
    signatory: { name: form.form.signatoryName, designation: form.form.signatoryDesignation },
    reloadFor,
  })
  // Spread into each picture row, so that they share one busy kind and one open pad.
  const row = { pictures, online }
  // The member's own row waits until `mine` has loaded. Null counts as loaded: the row then shows
  // with an empty box, ready for a first signature.
  return (
    <>
      <Section>{tr('Look')}</Section>
      <LookCard catalogue={catalogue} online={online} onBrowse={onBrowse} />

      <Section>{tr('Logo & signature')}</Section>
      <Card guide="printSettings.logo">
        <Body strong style={{ marginBottom: 10 }}>
          {tr('Logo and stamp')}
        </Body>
        <PictureRow {...row} first kind="logo" url={logoUrl} />
        <PictureRow {...row} kind="stamp" url={settings.stampImageUrl} />
      </Card>
      <Card>
        <Body strong style={{ marginBottom: 10 }}>
          {tr('Signature')}
        </Body>
        <PictureRow {...row} first kind="signature" url={settings.signatureImageUrl} />
        {mine !== undefined && <PictureRow {...row} kind="mine" url={mine?.signatureImageUrl} />}
        <CertificateRow dsc={settings.dsc} online={online} onChanged={reload.settings} />
      </Card>
      <Card guide="printSettings.signatory">
        <Body strong>{tr('Authorised signatory')}</Body>
        <PrintField
          state={form}
          of="signatoryName"
          label={tr('Name')}
          maxLength={140}
          autoCapitalize="words"
        />
        <PrintField
          state={form}
          of="signatoryDesignation"
          label={tr('Designation')}
          maxLength={100}
          autoCapitalize="words"
          placeholder={tr('Proprietor, Partner…')}
        />
      </Card>

      <PaymentCards state={form} />
      <WhatPrints state={form} />
      <Btn
        guide="printSettings.save"
        label={tr('Save')}
        busy={form.busy}
        disabled={!online || form.hasProblem}
        onPress={form.save}
      />
      <View style={{ height: 18 }} />
    </>
  )
}
