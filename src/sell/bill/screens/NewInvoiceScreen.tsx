/*
 * Puts the bill's sections around one list of its lines, and hands what was made to `useSave`. The
 * draft lives in the editor: sections and pickers get the same `section` and send their changes
 * back through `change`. On a narrow screen the sums follow the lines and the footer stands below
 * the list; on a wide one both move to the right pane. Saving and laying aside read the editor
 * afresh, not the values of the last render.
 */
import { memo, useRef, useState } from 'react'
import { FlatList, Platform, ScrollView, StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { UnsavedDetails } from '#/masters/parties/parts/PartyDetails'
import { Header } from '#/ui/compact/Header'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { ASK_CLEARANCE } from '#/ui/page/askRoom'
import { Panes } from '#/ui/panes/Panes'
import { useIsWide } from '#/ui/panes/useIsWide'
import { ReaderField } from '#/ui/reader/ReaderField'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { layBillAside } from '../draft/asideBill'
import type { BillRow } from '../draft/BillDraft'
import type { BillStart } from '../draft/startBill'
import { useBillEditor } from '../hooks/useBillEditor'
import { useNewLineInSight } from '../hooks/useNewLineInSight'
import { useRateNews } from '../hooks/useRateNews'
import { useSave } from '../hooks/useSave'
import { LineCard } from '../line/LineCard'
import { linePropsOf, lineSetting } from '../line/linePropsOf'
import { settleTyping } from '#/ui/form/typing'
import { linesToSave } from '../save/linesToSave'
import { AfterLines } from '../sections/AfterLines'
import { BeforeLines } from '../sections/BeforeLines'
import { BillFooter } from '../sections/BillFooter'
import type { Picking, SectionProps } from '../sections/SectionProps'
import { Sums } from '../sections/Sums'
import { BillPickers } from './BillPickers'
import { column } from '#/ui/column'

/**
 * Whatever is not one of the three callbacks below is gathered as `start`, which opens the editor
 * and goes along when the bill is laid aside.
 */
interface NewInvoiceScreenProps extends BillStart {
  onBack: () => void
  /** Told the saved bill's id on this phone. */
  onDone: (billId: string) => void
  /** For what the shop's own record lacks. Who leaves the bill for it lays that aside first. */
  onOpenBusiness?: ((layAside: () => void) => void) | undefined
}

/** Makes a bill, or changes one that has not been issued yet. */
export function NewInvoiceScreen({
  onBack,
  onDone,
  onOpenBusiness,
  ...start
}: NewInvoiceScreenProps) {
  const t = useTheme()
  // The bar reports its height, and the lists leave that much room at their top so that they begin
  // below it.
  const [topHeight, onTopHeight] = useTopInset()
  const editor = useBillEditor(start, onBack)
  const { draft, shop, bill, preview, change, isStarted } = editor
  const { isSaving, save } = useSave(editor.endDraft, onDone)
  // Null while neither sheet is open; the sections open one by setting it through `pick`.
  const [picking, setPicking] = useState<Picking | null>(null)
  // Kept here because `AfterLines` sets it while `Sums`, which may stand in the other pane, needs
  // it too.
  const [hasSeries, setSeries] = useState(false)
  const isWide = useIsWide()
  // Holds a function while there are buyer's details to settle before saving; when it answers
  // false, the bill is not handed on.
  const unsavedBuyer = useRef<UnsavedDetails>(null)
  const rateNews = useRateNews(draft, shop, bill)
  const inSight = useNewLineInSight(draft.rows)

  // A new object at each render. As the list's `extraData` it makes the lines redraw when
  // something beside the rows has changed, such as the shop or the totals.
  const section: SectionProps = { draft, shop, bill, preview, change, pick: setPicking }
  const setting = lineSetting(section)
  // What is being typed is settled first, so that the editor has it before the bill is read.
  const saveLatest = () => {
    settleTyping()
    void save(async () => {
      // A GSTIN that is typed above the lines is meant for this bill.
      if (unsavedBuyer.current && !(await unsavedBuyer.current())) return null
      // Read after the buyer's details, since saving those takes time and may change the bill. The
      // `bill` of this render would be out of date by now.
      const now = await editor.settled()
      const { canSave, input, credit } = now.bill
      if (!canSave) return null
      // Draft, lines, input and credit come from the same `now`: mixed with older ones, the money
      // taken could miss the total that is saved.
      return { draft: now.draft, lines: linesToSave(now.bill), input, credit }
    })
  }
  // Handed to `onOpenBusiness` as a function, so whoever leads away from the bill decides when it
  // is called. It takes the editor's latest state without waiting.
  const layAside = () => {
    settleTyping()
    layBillAside(start, editor.latest())
  }
  const sub = trf('{0} · works offline', tr(shop.template.label))
  // A bar of 100 gives 116 at the top. Both panes use the same room, so the sums begin level with
  // the lines.
  const room = { paddingTop: topHeight + 16, paddingBottom: 24 + ASK_CLEARANCE / 2 }
  // Built once and placed in one of two spots by `isWide`, so that the sums are the same in either
  // layout.
  const sums = <Sums {...section} hasSeries={hasSeries} />
  const footer = (
    <BillFooter
      {...section}
      isSaving={isSaving}
      onSave={saveLatest}
      rateNews={rateNews}
      onOpenBusiness={onOpenBusiness && (() => onOpenBusiness(layAside))}
    />
  )
  // Until the editor has started, placeholder rows stand where the first sections will be and the
  // sums are left out. The pickers lie outside the panes, over the whole screen.
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      {Platform.OS !== 'web' && <ReaderField onScreen />}
      <Top
        title={bill.modes.billOfSupply ? tr('Bill of Supply') : tr('New Invoice')}
        sub={sub}
        onBack={onBack}
        isWide={isWide}
        onHeight={onTopHeight}
      />
      <KeyboardPad childKeepsInset>
        <OnGround value>
          <Panes
            narrow="right"
            left={
              <>
                <FlatList<BillRow>
                  {...inSight}
                  data={draft.rows}
                  extraData={section}
                  keyExtractor={({ rowId }) => rowId}
                  renderItem={({ item, index }) => (
                    <LineCard
                      {...linePropsOf(section, setting, item, index)}
                      isLast={index === draft.rows.length - 1}
                    />
                  )}
                  ListHeaderComponent={
                    isStarted ? (
                      <BeforeLines {...section} editor={editor} unsavedRef={unsavedBuyer} />
                    ) : (
                      <LoadingRows />
                    )
                  }
                  ListFooterComponent={
                    isStarted ? (
                      <>
                        <AfterLines {...section} hasSeries={hasSeries} setSeries={setSeries} />
                        {!isWide && sums}
                      </>
                    ) : undefined
                  }
                  // Two screens on either side: more of them cost every key its share.
                  windowSize={5}
                  initialNumToRender={6}
                  keyboardShouldPersistTaps="handled"
                  contentContainerStyle={[styles.body, room]}
                />
                {!isWide && footer}
              </>
            }
            right={
              isWide && (
                <>
                  <ScrollView
                    keyboardShouldPersistTaps="handled"
                    contentContainerStyle={[styles.body, room]}
                  >
                    {isStarted && sums}
                  </ScrollView>
                  {footer}
                </>
              )
            }
          />
        </OnGround>
      </KeyboardPad>
      <BillPickers
        {...section}
        editor={editor}
        picking={picking}
        onClose={() => setPicking(null)}
      />
    </View>
  )
}

interface TopProps {
  isWide: boolean
  title: string
  sub: string
  onBack: () => void
  onHeight: (height: number) => void
}

/**
 * Typing in the bill redraws the screen, and `memo` spares the bar that. It works as long as
 * `onBack` and `onHeight` keep their identity; a function made anew at each render would undo it.
 */
const Top = memo(function Top({ isWide, onHeight, ...header }: TopProps) {
  return (
    <GlassTop isWide={isWide} onHeight={onHeight}>
      <Header {...header} />
    </GlassTop>
  )
})

/**
 * `body` serves the list and the right pane alike, which keeps their side margins equal.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  body: { ...column, paddingHorizontal: 16 },
})
