/*
 * Draws the actions of a document either as a bar of buttons or as one dots button whose menu
 * holds them all. Both forms keep a single open value that says which sheet is up, and hand it to
 * Sheets, so the menu and the share sheet cannot show together. Printing, images and PDFs go
 * through run from useFileActions, unless the screen brings its own onPrint. Which of them are
 * offered depends on the linkable and hasFile tests.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { PushButton } from '#/ui/PushButton'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, ripple, slop, soft, themed, useTheme } from '#/ui/theme/theme'
import type { DocRef } from '../types'
import { docText, hasFile, linkable } from './docRef'
import { ShareSheet } from './ShareSheet'
import { useFileActions } from './useFileActions'

export interface DocMenuRow {
  /**
   * Also the React key of the row, so labels must differ within one menu, including from the rows
   * added here.
   */
  label: string
  onPress: () => void
  /**
   * Changes the colour of the label and nothing else; a row that needs a confirmation has to ask
   * for it in onPress.
   */
  danger?: boolean | undefined
}

interface DocActionsProps {
  doc: DocRef
  /** Absent where the document may not be edited. */
  onEdit?: (() => void) | undefined
  /** Where the server cannot be asked for the file: leads to what the phone draws itself. */
  onPrint?: (() => void) | undefined
  /** What else the screen can do with it. */
  menu?: readonly DocMenuRow[] | undefined
  /** "dots" is a single button, for a row of a list. */
  variant?: 'bar' | 'dots'
}

/** What can be done with an issued document, wherever one is shown. */
export function DocActions({ variant = 'bar', ...of }: DocActionsProps) {
  // The two forms are different components, so changing the variant of a mounted one drops its
  // state, including an open sheet.
  return variant === 'dots' ? <RowActions {...of} /> : <ActionBar {...of} />
}

type Open = 'share' | 'menu' | null
type ActionProps = Omit<DocActionsProps, 'variant'>

/** In a row of a list nothing but the button is made until somebody presses it. */
function RowActions(props: ActionProps) {
  const [open, setOpen] = useState<Open>(null)
  // Goes to true once and stays there. Tying the sheets to open instead would unmount them, and
  // the useFileActions state with them, as soon as the menu closes, which happens just before the
  // chosen action starts.
  const [isUsed, setUsed] = useState(false)
  return (
    <>
      <Dots
        onPress={() => {
          // React batches both updates of a press, so the sheets mount with the menu already open.
          setUsed(true)
          setOpen('menu')
        }}
      />
      {isUsed && <RowSheets {...props} open={open} setOpen={setOpen} />}
    </>
  )
}

interface OpenProps {
  open: Open
  setOpen: (open: Open) => void
}

function RowSheets(props: ActionProps & OpenProps) {
  const { doc, onEdit, onPrint, menu = [], open, setOpen } = props
  const { run } = useFileActions(doc)
  const rows: DocMenuRow[] = [{ label: tr('Share'), onPress: () => setOpen('share') }]
  // The screen's own onPrint wins over the server's file. A document with neither gets no Print
  // row.
  if (onPrint || hasFile(doc)) {
    rows.push({ label: tr('Print'), onPress: onPrint ?? (() => void run('print')) })
  }
  if (onEdit) rows.push({ label: tr('Edit'), onPress: onEdit })
  return (
    <Sheets
      doc={doc}
      open={open}
      setOpen={setOpen}
      rows={[...rows, ...menu, ...fileRows(doc, run)]}
    />
  )
}

function ActionBar({ doc, onEdit, onPrint, menu = [] }: ActionProps) {
  const t = useTheme()
  const [open, setOpen] = useState<Open>(null)
  const { isRunning, run } = useFileActions(doc)
  // Share, Print and Edit are buttons here, so they are not repeated in the menu. A document
  // without an id and without screen rows leaves this empty, and the dots are then not drawn.
  const rows = [...menu, ...fileRows(doc, run)]
  // Without a fill the button takes the plain chip colours, as Edit does. A running file job
  // disables every button made here, but not the dots.
  const button = (label: string, onPress: () => void, fill?: string) => (
    <PushButton
      label={label}
      onPress={onPress}
      disabled={isRunning}
      ink={fill ? t.act.onAct : t.textPrimary}
      faded={0.6}
      style={(pressed) => [
        styles.button,
        { backgroundColor: fill ?? t.chipBg, borderColor: fill ?? t.cardBorder },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    />
  )
  // Share carries the working text for whichever file job is running, also for one started from
  // Print or the menu.
  return (
    <>
      <View style={styles.bar}>
        {button(isRunning ? tr('Working…') : tr('Share'), () => setOpen('share'), t.act.share)}
        {(onPrint || hasFile(doc)) &&
          button(tr('Print'), onPrint ?? (() => void run('print')), t.act.print)}
        {onEdit && button(tr('Edit'), onEdit)}
        {rows.length > 0 && <Dots isInBar onPress={() => setOpen('menu')} />}
      </View>
      <Sheets doc={doc} open={open} setOpen={setOpen} rows={rows} />
    </>
  )
}

/**
 * An image needs a linkable document, a PDF only a file. A purchase bill that has an id and its
 * own file therefore gets the PDF row alone.
 */
function fileRows(doc: DocRef, run: ReturnType<typeof useFileActions>['run']): DocMenuRow[] {
  const rows: DocMenuRow[] = []
  if (linkable(doc)) rows.push({ label: tr('Share as image'), onPress: () => void run('image') })
  if (hasFile(doc)) rows.push({ label: tr('Save or share PDF'), onPress: () => void run('pdf') })
  return rows
}

function Dots({ isInBar = false, onPress }: { isInBar?: boolean; onPress: () => void }) {
  const look = useDots()
  return (
    <Pressable
      role="button"
      aria-label={tr('More actions')}
      hitSlop={slop.chip}
      onPress={onPress}
      android_ripple={look.ripple}
      style={isInBar ? look.styles.inBar : look.styles.dots}
    >
      <Text style={look.styles.text}>⋮</Text>
    </Pressable>
  )
}

interface SheetsProps extends OpenProps {
  doc: DocRef
  rows: readonly DocMenuRow[]
}

function Sheets({ doc, rows, open, setOpen }: SheetsProps) {
  const t = useTheme()
  const close = () => setOpen(null)
  return (
    <>
      {open === 'menu' && (
        <Sheet visible title={docText(doc)} onClose={close}>
          <SheetScroll>
            {rows.map(({ label, onPress, danger }) => (
              <Pressable
                key={label}
                role="button"
                android_ripple={ripple(t.textPrimary)}
                onPress={() => {
                  // Closing comes first because the Share row sets open to 'share' in its onPress.
                  // The last update wins, so the other order would close the share sheet before it
                  // appeared.
                  close()
                  onPress()
                }}
                style={[styles.row, { borderBottomColor: t.divider }]}
              >
                <Text style={[styles.label, { color: danger ? t.act.delete : t.textPrimary }]}>
                  {label}
                </Text>
              </Pressable>
            ))}
          </SheetScroll>
        </Sheet>
      )}
      {open === 'share' && <ShareSheet visible doc={doc} onClose={close} />}
    </>
  )
}

const useDots = themed((t) => {
  // The const assertion keeps 'center' a literal type, which the style types ask for after the
  // spread below. There the height of 48 replaces 44, to match the minimum height of the bar's
  // buttons.
  const dots = { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } as const
  return {
    ripple: ripple(t.textPrimary),
    styles: StyleSheet.create({
      dots,
      inBar: { ...dots, height: 48, borderWidth: 1, borderRadius: 8, borderColor: t.cardBorder },
      text: { fontFamily: fonts.bold, fontSize: 20, color: t.textSecondary },
    }),
  }
})

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 8 },
  button: {
    flex: 1,
    minHeight: 48,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 8,
    borderWidth: 1,
  },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  label: { fontFamily: fonts.semibold, fontSize: 15 },
})
