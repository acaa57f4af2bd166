/*
 * Lists the ways to share one document and swaps the list for an email form while an address is
 * being written. The document decides which rows exist, the reader's right to share then narrows
 * them, and a press goes to useSharing, which holds the running way and the address. That address
 * is also the switch between the two views: null shows the list, and any string, even an empty
 * one, shows the form.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import type { DocRef } from '../types'
import { docText, hasFile, linkable } from './docRef'
import { type ShareWay, useSharing } from './useSharing'

interface ShareSheetProps {
  doc: DocRef
  visible: boolean
  onClose: () => void
}

interface WayRow {
  way: ShareWay
  label: string
  hint: string
  /**
   * A key into the theme's action colours, used for the dot in front of the row.
   */
  colour: 'whatsapp' | 'share' | 'download'
  isOffered: boolean
}

/**
 * The order here is the order on screen. WhatsApp and SMS are offered for every document because
 * they can go out as plain text. An invoice with an id gets all six rows; the same invoice without
 * one keeps only those two.
 */
function waysOf(doc: DocRef): WayRow[] {
  const isLinkable = linkable(doc)
  // Email has a second way in: a document of another kind is offered it when it has both an id and
  // emailTo. The PDF row follows hasFile, which is wider than linkable, while the link and the
  // image need linkable itself.
  const rows: WayRow[] = [
    {
      way: 'wa',
      label: 'WhatsApp',
      hint:
        isLinkable || doc.whatsapp
          ? tr('With the PDF link — you press send')
          : tr('The details as a message — you press send'),
      colour: 'whatsapp',
      isOffered: true,
    },
    {
      way: 'sms',
      label: 'SMS',
      hint: isLinkable
        ? tr('A text with the amount and the pay link, from your phone')
        : tr('The details as a text, from your phone'),
      colour: 'share',
      isOffered: true,
    },
    {
      way: 'email',
      label: tr('Email'),
      hint: tr('The PDF attached, sent by Orvanta'),
      colour: 'share',
      isOffered: isLinkable || Boolean(doc.id && doc.emailTo),
    },
    {
      way: 'link',
      label: tr('Copy link'),
      hint: tr('Pick Copy in the list that opens'),
      colour: 'share',
      isOffered: isLinkable,
    },
    {
      way: 'png',
      label: tr('Share as image'),
      hint: tr('The first page as a picture'),
      colour: 'download',
      isOffered: isLinkable,
    },
    {
      way: 'pdf',
      label: tr('Save or share PDF'),
      hint: tr('Save to Files or Drive, or send it — you pick'),
      colour: 'download',
      isOffered: hasFile(doc),
    },
  ]
  return rows.filter(({ isOffered }) => isOffered)
}

function noteOf(doc: DocRef): string | null {
  // A missing id is checked first, since without it hasFile is false for any kind and the second
  // note would give the wrong reason. An empty hold falls back to the general text.
  if (!doc.id) {
    return doc.hold || tr('Not on the server yet — the link, email and PDF come once it syncs.')
  }
  return hasFile(doc)
    ? null
    : tr('The server does not print this document yet, so it goes as a message.')
}

/** Every way to hand one document to its party or to somebody else. */
export function ShareSheet({ doc, visible, onClose }: ShareSheetProps) {
  const t = useTheme()
  const { running, address, setAddress, share, sendEmail } = useSharing(doc)
  const note = noteOf(doc)
  // A file is the reader's own to hand on; what the server links to or sends needs the right.
  const mayShare = canDo(useMyBoxes(), 'billing.share') || !linkable(doc)
  // Without the right, a linkable document keeps only the image and the PDF. One that is not
  // linkable passes mayShare anyway, so its text messages stay. The hook inside mayShare stands
  // left of the ||, so it runs at each render; swapping the sides would make the call conditional
  // and break the order of hooks.
  const ways = waysOf(doc).filter(({ way }) => mayShare || way === 'png' || way === 'pdf')
  // Clearing the address makes the next opening start at the list. Back clears it too, but leaves
  // the sheet open.
  const close = () => {
    setAddress(null)
    onClose()
  }
  // The keyboard's submit key does not pass through the disabled Send button, so the field checks
  // running itself; otherwise a second email could start during the first.
  return (
    <Sheet visible={visible} title={`${tr('Share')} · ${docText(doc)}`} onClose={close}>
      {address === null ? (
        <SheetScroll>
          {ways.map((row) => (
            <Way key={row.way} {...row} running={running} onPress={() => void share(row.way)} />
          ))}
          {note !== null && <Text style={[styles.note, { color: t.textTertiary }]}>{note}</Text>}
        </SheetScroll>
      ) : (
        <>
          <TextField
            t={t}
            autoFocus
            placeholder={tr("Customer's email")}
            keyboardType="email-address"
            autoCapitalize="none"
            autoCorrect={false}
            value={address}
            onChangeText={setAddress}
            onSubmitEditing={() => running === null && void sendEmail()}
          />
          <View style={styles.buttons}>
            <Btn
              kind="ghost"
              label={tr('Back')}
              onPress={() => setAddress(null)}
              style={styles.button}
            />
            <Btn
              label={running === 'email' ? tr('Sending…') : tr('Send email')}
              disabled={running !== null}
              onPress={() => void sendEmail()}
              style={styles.button}
            />
          </View>
        </>
      )}
    </Sheet>
  )
}

interface WayProps extends WayRow {
  running: ShareWay | null
  onPress: () => void
}

/**
 * One running way disables all rows. The others fade, while the running one keeps its full colour
 * and shows the working text. Its aria-label stays the same, so a screen reader still finds the
 * row by name and learns of the work from aria-busy.
 */
function Way({ way, label, hint, colour, running, onPress }: WayProps) {
  const t = useTheme()
  const isRunning = running === way
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isRunning}
      disabled={running !== null}
      onPress={onPress}
      android_ripple={ripple(t.textPrimary)}
      style={[
        styles.way,
        { borderBottomColor: t.divider },
        running !== null && !isRunning && styles.faded,
      ]}
    >
      <View style={[styles.dot, { backgroundColor: t.act[colour] }]} />
      <View style={styles.words}>
        <Text style={[styles.label, { color: t.textPrimary }]}>
          {isRunning ? tr('Working…') : label}
        </Text>
        <Text style={[styles.hint, { color: t.textTertiary }]}>{hint}</Text>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  faded: { opacity: 0.5 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  words: { flex: 1, gap: 2 },
  label: { fontFamily: fonts.semibold, fontSize: 15 },
  hint: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
  note: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 18, marginTop: 12 },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
})
