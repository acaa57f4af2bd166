/*
 * Shows the shop's signing certificate, or the steps to add one. Adding goes from picking a file
 * through typing its password to the upload; removing asks first. The chosen file and the password
 * live in this component's state until the upload succeeds, and after either change onChanged lets
 * the parent bring in the new dsc, which decides which half is drawn.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { pickBinaryFile } from '#/books/reports/files/pickFiles'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { shortDate } from '#/ui/dates'
import { FilePickButton } from '#/ui/filePick/FilePickButton'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { problemText } from '#/ui/page/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useTheme } from '#/ui/theme/theme'
import { removeDsc, uploadDsc } from '#/settings/business/client'
import { MAX_DSC_BYTES, type PrintSettings } from '#/settings/business/rules/printSettings'

interface CertificateRowProps {
  /**
   * Falsy when the shop has no certificate; the row then offers to add one.
   */
  dsc: PrintSettings['dsc']
  online: boolean
  onChanged: () => Promise<unknown>
}

/**
 * What is kept of a picked file: the name to show on the button and the contents to upload.
 */
interface Chosen {
  name: string
  base64: string
}

/**
 * Returns null both when nothing usable was picked and when a file was turned down. The alert has
 * been shown by then, so the caller need not tell the two apart.
 */
async function pickCertificate(): Promise<Chosen | null> {
  const file = await pickBinaryFile(MAX_DSC_BYTES)
  // The text names 64 KB outright, so a change to MAX_DSC_BYTES needs this sentence changed with
  // it.
  if (file === 'too-big') {
    alert(tr('Not a certificate'), tr('That file is over 64 KB. A .pfx / .p12 is a few KB.'))
    return null
  }
  // Goes by the end of the name, in capitals or not: 'shop.PFX' passes and 'shop.pfx.zip' does
  // not. The contents are not looked at here, so a wrong file with the right ending gets as far as
  // the upload.
  if (file && !/\.(pfx|p12)$/i.test(file.name)) {
    alert(tr('Not a certificate'), tr('Choose the .pfx or .p12 file your DSC was exported as.'))
    return null
  }
  return file
}

/** The certificate by which the shop's PDFs are signed. */
export function CertificateRow({ dsc, online, onChanged }: CertificateRowProps) {
  const t = useTheme()
  const [chosen, setChosen] = useState<Chosen | null>(null)
  const [password, setPassword] = useState('')
  // Adding and removing are booked separately, so each has its own busy flag and its own words for
  // a failure.
  const adding = useBooking({
    form: 'certificate',
    why: (error) => problemText(error, tr('the certificate')),
    failed: tr('DSC not added'),
  })
  // Has no form name, unlike adding: there is nothing typed that belongs to a removal.
  const removing = useBooking({
    why: (error) => problemText(error, tr('the DSC')),
    failed: tr('Could not remove'),
  })

  // Errors must be caught here, because the button calls this with void and nobody else would hear
  // of them.
  const choose = async () => {
    try {
      const file = await pickCertificate()
      // A null leaves the earlier choice in place, so backing out of 'Choose another file' does
      // not lose the first one.
      if (file) setChosen(file)
    } catch (error) {
      alert(tr('Could not open the file'), problemText(error, tr('the certificate')))
    }
  }
  // A failed upload returns before anything is cleared. File and password stay, so a mistyped
  // password can be corrected without picking the file again.
  const add = async () => {
    if (!chosen) return
    if (!(await adding.book((keyed) => uploadDsc(chosen.base64, password, keyed)))) return
    // Both are cleared as soon as the upload is through and before the parent reloads, so the
    // password does not stay in state while that runs.
    setChosen(null)
    setPassword('')
    await onChanged()
  }
  // The parent is told just after a removal that went through; otherwise the certificate goes on
  // being shown as it was.
  const takeOff = async () => {
    if (await removing.book(removeDsc)) await onChanged()
  }
  // Nothing is removed until the second button is pressed; 'Keep' has no handler and simply closes
  // the question.
  const askRemoval = () =>
    alert(
      tr('Remove the DSC?'),
      tr('Bills keep the drawn signature but stop being cryptographically signed.'),
      [
        { text: tr('Keep'), style: 'cancel' },
        { text: tr('Remove'), style: 'destructive', onPress: () => void takeOff() },
      ],
    )
  // The password field and 'Add DSC' appear once a file is chosen, so add normally has one; its
  // own test for null also lets the type checker accept chosen.base64.
  return (
    <View style={[styles.row, { borderTopColor: t.divider }]}>
      <Body strong>{tr('Digital signature certificate (DSC)')}</Body>
      {dsc ? (
        <>
          <Body dim>
            {trf(
              '{0} · valid till {1}. Every PDF is cryptographically signed with it.',
              dsc.subject,
              shortDate(dsc.validTo),
            )}
          </Body>
          <View style={styles.buttons}>
            <Btn
              small
              ghost
              danger
              label={tr('Remove DSC')}
              disabled={!online}
              onPress={askRemoval}
            />
          </View>
        </>
      ) : (
        <>
          <Body dim>
            {tr(
              'None. Add your .pfx / .p12 and its password to sign every PDF cryptographically (PAdES). Both are stored encrypted.',
            )}
          </Body>
          <View style={styles.buttons}>
            <FilePickButton
              small
              label={chosen ? tr('Choose another file') : tr('Choose certificate file')}
              fileName={chosen?.name}
              disabled={!online || adding.busy}
              onPress={() => void choose()}
            />
          </View>
          {chosen && (
            <>
              <Field
                label={tr('Certificate password')}
                secureTextEntry
                autoCapitalize="none"
                maxLength={128}
                value={password}
                onChangeText={setPassword}
              />
              <View style={styles.buttons}>
                <Btn
                  small
                  label={tr('Add DSC')}
                  busy={adding.busy}
                  disabled={!online}
                  onPress={() => void add()}
                />
              </View>
            </>
          )}
        </>
      )}
    </View>
  )
}

/**
 * The hairline is the thinnest line the screen can draw; together with equal space above and below
 * it, it sets this row off from what stands before it.
 */
const styles = StyleSheet.create({
  row: { borderTopWidth: StyleSheet.hairlineWidth, marginTop: 14, paddingTop: 14 },
  buttons: { flexDirection: 'row', marginTop: 10 },
})
