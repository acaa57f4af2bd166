/*
 * Looks up a GSTIN online and shows the registration that comes back for the user to accept or
 * drop. A press runs `look`, which keeps its progress, and then the result or an error text, in
 * one record together with the code it asked about. The rendering uses that record only while the
 * field still holds the same code. The form hears nothing until "Use these details" hands the
 * registration to `onUse` and closes the card.
 */
import { useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { GSTIN_SHAPE } from '#/billing/gstin'
import { AfterRegistrationNote } from '#/growth/parts/AfterRegistration'
import { useRegistration } from '#/growth/useRegistration'
import { tr, trf } from '#/i18n/tr'
import { ApiError } from '#/net/errors'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { fetchGstin, type GstinRegistration } from '#/masters/parties/gstinClient'

interface GstinFetchProps {
  /** As it stands in the form's field. */
  gstin: string
  onUse: (registration: GstinRegistration) => void
  disabled?: boolean
}

/**
 * One lookup and how far it got. `gstin` is the code that was asked about, not what the field
 * holds now. An update replaces the whole record, so `problem` and `found` do not stand side by
 * side.
 */
interface Looked {
  gstin: string
  isRunning: boolean
  problem?: string
  found?: GstinRegistration
}

/**
 * An error that is not an `ApiError` is told as a missing connection, 404 as an unknown GSTIN;
 * other statuses show the error's own message.
 */
const problemOf = (error: unknown): string => {
  if (!(error instanceof ApiError)) {
    return tr('The lookup needs a connection. Type the details in, or try again with signal.')
  }
  return error.status === 404
    ? tr('No business is registered with this GSTIN. Check it for a typo.')
    : error.message
}

/** Asks the GST network who is behind a GSTIN, and offers its name and address to the form. */
export function GstinFetch({ gstin, onUse, disabled = false }: GstinFetchProps) {
  const { online } = useConnection()
  // While this is false the button stays disabled, and a well-formed GSTIN brings up the note
  // about registration instead.
  const isOpen = useRegistration('gstin')
  const [last, setLast] = useState<Looked | null>(null)
  // Compared, checked and sent in this form, so " 24aagfk2207l1zi " counts as "24AAGFK2207L1ZI"
  // and retyping it in another case does not discard the result.
  const code = gstin.trim().toUpperCase()
  // Number of the newest lookup. A ref, because a lookup that is still waiting must read the
  // current number after its `await`; state would give it the value of its own render.
  const latest = useRef(0)
  // What was found belongs to its GSTIN: under another one it would name the wrong business.
  const looked = last?.gstin === code ? last : null
  const isShaped = GSTIN_SHAPE.test(code)

  async function look(): Promise<void> {
    // If lookup 1 is slow and lookup 2 starts for a corrected code, 1 returns with `mine` 1
    // against `latest` 2 and is dropped. Otherwise its late answer would replace the newer one.
    const mine = ++latest.current
    const tell = (told: Partial<Looked>) => {
      if (mine === latest.current) setLast({ gstin: code, isRunning: false, ...told })
    }
    // Takes away the earlier finding or problem at once, and disables the button while this code
    // is being asked about.
    setLast({ gstin: code, isRunning: true })
    try {
      tell({ found: await fetchGstin(code) })
    } catch (error) {
      tell({ problem: problemOf(error) })
    }
  }
  return (
    <View style={styles.column}>
      <Btn
        kind="ghost"
        label={looked?.isRunning ? tr('Looking it up…') : tr('Fetch from GSTIN')}
        disabled={!isShaped || !online || !isOpen || disabled || looked?.isRunning === true}
        onPress={() => void look()}
      />
      {isShaped && !isOpen && <AfterRegistrationNote />}
      {isShaped && isOpen && !online && (
        <Words tone="quiet">{tr('Needs a connection — type the details in for now.')}</Words>
      )}
      {looked?.problem ? (
        <Words tone="danger" alert>
          {looked.problem}
        </Words>
      ) : null}
      {looked?.found && (
        <Found
          found={looked.found}
          onDrop={() => setLast(null)}
          onUse={(registration) => {
            setLast(null)
            onUse(registration)
          }}
        />
      )}
    </View>
  )
}

interface FoundProps {
  found: GstinRegistration
  onUse: (registration: GstinRegistration) => void
  onDrop: () => void
}

function Found({ found, onUse, onDrop }: FoundProps) {
  const t = useTheme()
  // The address may be absent; the empty default lets the line below read its parts, which then
  // drop out when joined.
  const { legalName, tradeName, address = {}, status, registrationType, active } = found
  const place = [address.line1, address.line2, address.city, address.state, address.pincode]
  const standing = [status, registrationType].filter(Boolean).join(' · ')
  return (
    <View style={[styles.found, { borderColor: active ? t.accent : t.danger }]}>
      <Text style={[styles.name, { color: t.textPrimary }]}>{legalName}</Text>
      {tradeName ? <Words>{trf('Trade name: {0}', tradeName)}</Words> : null}
      <Words>{place.filter(Boolean).join(', ')}</Words>
      <Text style={[styles.standing, { color: active ? t.textTertiary : t.danger }]}>
        {active
          ? standing
          : trf(
              '{0} — this registration is not active; a bill to it cannot carry input tax credit.',
              standing,
            )}
      </Text>
      <Words tone="quiet">
        {tr('From the GST network. Check it, then use it — nothing is saved until you press Save.')}
      </Words>
      <View style={styles.row}>
        <Btn flex={1} kind="ghost" label={tr('Not these')} onPress={onDrop} />
        <Btn flex={1} label={tr('Use these details')} onPress={() => onUse(found)} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  found: { gap: 5, borderWidth: 1, borderRadius: 9, padding: 12 },
  name: { fontFamily: fonts.bold, fontSize: textSize.body },
  standing: { fontFamily: fonts.semibold, fontSize: textSize.small, lineHeight: 16 },
  row: { flexDirection: 'row', gap: 8, marginTop: 4 },
})
