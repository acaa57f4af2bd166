import { useCallback, useEffect, useMemo, useRef } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { APP_MODE } from '../app/mode'
import { UpdateNotice } from '../app/updates/UpdateNotice'
import { updateOffer } from '../app/updates/updateOffer'
import { useUpdateCheck } from '../app/updates/useUpdateCheck'
import { assistantOverlays } from '../assistant/routes'
import { counterOverlays } from '../sell/counter/routes'
import { JoinTeamSheet } from '../auth/parts/JoinTeamSheet'
import { RefusedWorkSheet } from '../auth/parts/RefusedWorkSheet'
import { useInvitation } from '../auth/parts/useInvitation'
import { setFirstRunGo } from '../auth/setup/firstRun'
import { useAuth } from '../auth/useAuth'
import { setFindForm } from '../net/keep/again'
import { seeTouch } from '../platform/lastUse'
import { syncNow } from '../store/sync/syncNow'
import { useTemplate } from '../trade/useTemplate'
import { useLang } from '../i18n/useLang'
import { ASK_CLEARANCE } from '../ui/page/askRoom'
import { Panes } from '../ui/panes/Panes'
import { useIsWide } from '../ui/panes/useIsWide'
import type { Shell } from './areaRoutes'
import type { Route } from './areas'
import { InRecord } from './backGuards'
import { findForm } from './findForm'
import { inTabs } from './routeStack'
import { mayShow, isRecordOf, Screen } from './Screen'
import { dismissConfirmChange } from './stepup/ConfirmChange'
import { TabLayout } from './TabLayout'
import { useRouteStack } from './useRouteStack'

/** The counter has no guide, and none in its bundle. */
const tellGuide = APP_MODE === 'counter' ? undefined : assistantOverlays.setGuideShell

/** Lets the guide, the first-run tour and refused work open screens, and the guide know what is on show. */
function useHelpers({ open, mayShow }: Pick<Shell, 'open' | 'mayShow'>, top: Route): void {
  useEffect(() => {
    tellGuide?.(open, top, mayShow)
  }, [open, mayShow, top])
  useEffect(() => {
    setFirstRunGo(open)
    return () => setFirstRunGo(null)
  }, [open])
  useEffect(() => {
    setFindForm((write) => findForm(write, open))
    return () => setFindForm(null)
  }, [open])
}

/** Nothing leads to what the owner has switched off: it would refuse whoever has filled it in. */
function useMayShow(): Shell['mayShow'] {
  const { hiddenModules } = useTemplate()
  return useCallback(
    (route) => mayShow(route) && !hiddenModules.includes(route.name),
    [hiddenModules],
  )
}

const BILLING: ReadonlySet<Route['name']> = new Set(['newInvoice', 'counter'])

/**
 * Keeps the update prompt away from who is making a bill: a barcode reader ends each code with
 * Enter, which would press the prompt's button and restart the application in the middle of a sale.
 */
function useQuietWhileBilling(top: Route): void {
  const billing = BILLING.has(top.name)
  useEffect(() => {
    if (!billing) return undefined
    updateOffer.setBilling(true)
    return () => updateOffer.setBilling(false)
  }, [billing])
}

/** Home sets this phone's sales beside the shop's figures: whoever comes back to it sees both as of now. */
function useSyncAtHome(top: Route): void {
  // The shell itself syncs when it opens.
  const shown = useRef(top)
  useEffect(() => {
    if (shown.current === top) return
    shown.current = top
    if (top.name === 'home') void syncNow()
  }, [top])
}

/** From here on the tables leave an order so much room that its menu still stands beside its dishes. */
const ORDER_BESIDE_TABLES = 1300

/** Whether the top screen stands beside the list that it was opened from. */
function useIsBeside(below: Route | undefined, top: Route): boolean {
  const { width } = useWindowDimensions()
  const isWide = useIsWide()
  const hasRoom = top.name === 'runningOrder' ? width >= ORDER_BESIDE_TABLES : isWide
  return hasRoom && isRecordOf(below, top)
}

interface MainShellScreensProps {
  /** Told whether the counter screen is on top. */
  onCounter: (isCounter: boolean) => void
}

/** Draws the screen of the top route; the ones below are built again when they come back. */
export function MainShellScreens({ onCounter }: MainShellScreensProps) {
  const { top, below, open, back, toStart, fromList } = useRouteStack()
  const release = useUpdateCheck()
  const lang = useLang()
  const { setPendingInvite } = useAuth()
  const { isOpen: isJoining, open: joinTeam, close: closeJoining } = useInvitation()
  const isBeside = useIsBeside(below, top)
  const list = isBeside && below ? below : top
  const shows = useMayShow()
  const shell = useMemo(
    () => ({ back, open, mayShow: shows, joinTeam }),
    [back, open, shows, joinTeam],
  )
  const listShell = useMemo(
    () => (isBeside ? { ...shell, ...fromList } : shell),
    [isBeside, shell, fromList],
  )
  useHelpers(shell, top)
  useQuietWhileBilling(top)
  useSyncAtHome(top)
  // A change that is still to be confirmed belongs to the screen that is being left.
  useEffect(() => dismissConfirmChange, [top])
  useEffect(() => onCounter(top.name === 'counter'), [onCounter, top])

  return (
    <>
      <UpdateNotice check={release} />
      {APP_MODE === 'counter' && (
        <>
          <counterOverlays.ScansElsewhere top={top} toStart={toStart} />
          <counterOverlays.ManagerQuestion />
          <counterOverlays.TillCover toStart={toStart} />
        </>
      )}
      {/* Whatever a screen has translated and kept goes with the language. */}
      <View key={lang} style={styles.all} onStartShouldSetResponderCapture={seeTouch}>
        <Panes
          narrow="left"
          left={<Placed route={list} shell={listShell} />}
          right={
            isBeside && (
              <InRecord value>
                <Placed route={top} shell={shell} />
              </InRecord>
            )
          }
        />
        {APP_MODE !== 'counter' && (
          <JoinTeamSheet
            mode="signedIn"
            visible={isJoining}
            onClose={() => {
              // Otherwise it would open again at every unlocking.
              setPendingInvite(null)
              closeJoining()
            }}
          />
        )}
        <RefusedWorkSheet />
      </View>
    </>
  )
}

/** A screen with what stands around it. */
function Placed({ route, shell: given }: { route: Route; shell: Omit<Shell, 'bottomPad'> }) {
  const safe = useSafeAreaInsets()
  const withTabs = inTabs(route.name)
  const bottomPad = withTabs ? safe.bottom + ASK_CLEARANCE : 0
  const shell = useMemo<Shell>(() => ({ ...given, bottomPad }), [given, bottomPad])
  const screen = <Screen route={route} shell={shell} />
  if (!withTabs) return screen
  return (
    <TabLayout active={route.name} shell={shell}>
      {screen}
    </TabLayout>
  )
}

const styles = StyleSheet.create({ all: { flex: 1 } })
