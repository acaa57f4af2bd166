/*
 * Gives React Native the globals and native modules that it expects from a phone, built on Node's
 * timers and clock. Work that the application hands over runs through `guarded`, directly or by
 * way of `later`, so that what it throws reaches `outside.fault`. In the other direction, `call`
 * reaches the modules that the application has registered. Native modules come from one table,
 * whose entries are wrapped at the end so that unknown methods do nothing.
 */
import { outside } from './outside'

// React Native's own native side: time, the log, the phone's properties.

const timers = outside.node('node:timers')
const { performance } = outside.node('node:perf_hooks')
export const now = (): number => performance.now()

type Work<Args extends unknown[] = []> = (...args: Args) => unknown

/** What the application throws outside a call from here would end this process. */
const guarded =
  <Args extends unknown[]>(work: Work<Args>) =>
  (...args: Args): void => {
    // Only what is thrown during the call is caught; a promise that the work returns is not
    // awaited.
    try {
      work(...args)
    } catch (error) {
      outside.fault(error)
    }
  }

/**
 * Node gives an object for a timer. Number turns it into its numeric id, which clearTimeout takes
 * as well.
 */
export const later = (work: Work, ms = 0): number => Number(timers.setTimeout(guarded(work), ms))

const WARNING = 2

/** What the application offers to the native side, such as its start. */
const callable = new Map<string, () => Record<string, Work<unknown[]>>>()

export function call(module: string, method: string, ...args: unknown[]): void {
  // What is registered is a function that gives the methods, so it is asked on each call. An
  // unknown module or method is passed over silently.
  const methods = callable.get(module)?.()
  methods?.[method]?.(...args)
}

/**
 * The scheduler's handle for a piece of work; null in `next` means cancelled.
 */
type Task = { next: ((late: boolean) => unknown) | null }

Object.assign(globalThis, {
  global: globalThis,
  setTimeout: (work: Work<unknown[]>, ms?: number, ...args: unknown[]) =>
    later(() => work(...args), ms),
  setInterval: (work: Work, ms?: number) => Number(timers.setInterval(guarded(work), ms)),
  clearTimeout: timers.clearTimeout,
  clearInterval: timers.clearInterval,
  // 16 ms is about one frame at 60 frames a second.
  requestAnimationFrame: (draw: Work<[number]>) => later(() => draw(now()), 16),
  cancelAnimationFrame: timers.clearTimeout,
  nativePerformanceNow: now,
  nativeLoggingHook(text: string, level: number) {
    // Messages below the level of a warning are dropped.
    if (level >= WARNING) outside.fault(text)
  },

  // The new architecture, with its own error handling and queue.
  RN$Bridgeless: true,
  RN$enableMicrotasksInReact: true,
  RN$useAlwaysAvailableJSErrorHandling: true,
  RN$isRuntimeReady: () => true,
  RN$hasHandledFatalException: () => false,
  RN$notifyOfFatalException() {},
  RN$inExceptionHandler: () => false,
  RN$registerExceptionListener() {},
  RN$handleException(error: unknown) {
    outside.fault(error)
    return true
  },
  RN$registerCallableModule: callable.set.bind(callable),

  nativeRuntimeScheduler: {
    unstable_scheduleCallback(_priority: number, work: Task['next']) {
      const task: Task = { next: work }
      // Work that returns a function is not finished: the function takes its place and runs on a
      // later timer, which lets other work in between. If the task is cancelled while it waits,
      // `next` is null, nothing is called and the chain ends.
      const run = () => {
        const more = task.next?.(false)
        if (typeof more !== 'function') return
        task.next = more as Task['next']
        later(run)
      }
      later(run)
      return task
    },
    unstable_cancelCallback(task: Task) {
      task.next = null
    },
    unstable_shouldYield: () => false,
    unstable_requestPaint() {},
    unstable_now: now,
    // The same number as the normal priority below.
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
  },
})

/**
 * Sizes from outside are multiplied into physical pixels: a width of 400 becomes 800, at a density
 * of 320 dpi.
 */
const SCALE = 2
const pixels = {
  width: outside.width * SCALE,
  height: outside.height * SCALE,
  scale: SCALE,
  fontScale: 1,
  densityDpi: 160 * SCALE,
}

type Methods = Record<string, unknown>

/** What React Native asks about the views on the screen. */
export const views: Methods = {}

/** What a phone has. Methods that are not written out do nothing. */
const modules: Record<string, Methods> = {
  AppState: {
    getConstants: () => ({ initialAppState: 'active' }),
    getCurrentAppState: (tell: Work<[object]>) => tell({ app_state: 'active' }),
  },
  Appearance: { getColorScheme: () => 'light' },
  AccessibilityInfo: {
    isReduceMotionEnabled: (tell: Work<[boolean]>) => tell(true),
    isTouchExplorationEnabled: (tell: Work<[boolean]>) => tell(false),
    isAccessibilityServiceEnabled: (tell: Work<[boolean]>) => tell(false),
  },
  DeviceInfo: {
    getConstants: () => ({
      Dimensions: { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
      isEdgeToEdge: true,
    }),
  },
  I18nManager: { getConstants: () => ({ isRTL: false, localeIdentifier: 'en_IN' }) },
  IntentAndroid: { getInitialURL: async () => null, openURL: async () => true },
  NativeDOMCxx: views,
  NativeMicrotasksCxx: {
    // The promise puts the work into this engine's own microtask queue. Without the guard, an
    // error in it would end as an unhandled rejection.
    queueMicrotask: (work: Work) => void Promise.resolve().then(guarded(work)),
  },
  NativePerformanceCxx: { now },
  PlatformConstants: {
    getConstants: () => ({
      reactNativeVersion: { major: 0, minor: 88, patch: 2 },
      Version: 34,
      Release: '14',
      uiMode: 'normal',
    }),
  },
  SourceCode: { getConstants: () => ({ scriptURL: 'assets://index.android.bundle' }) },
}
const QUIET = `
  BlePlx BlobModule Clipboard DeviceEventManager DialogManagerAndroid ExceptionsManager ImageLoader
  KeyboardObserver NativeAnimatedModule
  NativeReactNativeFeatureFlagsCxx Networking PermissionsAndroid RNCSafeAreaContext RNGoogleSignin
  RNSVGRenderableModule RNSVGSvgViewModule ShareModule SoundManager StatusBarManager ToastAndroid
  Vibration`
// These have to be in the table before the loop below, which wraps only what it finds there.
for (const name of QUIET.trim().split(/\s+/)) modules[name] = {}

for (const [name, methods] of Object.entries(modules)) {
  // Methods are looked up at each access, so those added to `views` later are found too. A missing
  // getConstants gives an empty object, and any other missing method is a function that returns
  // undefined.
  modules[name] = new Proxy(methods, {
    get: (_methods, method: string) =>
      methods[method] ?? (method === 'getConstants' ? () => ({}) : () => undefined),
  })
}
Object.assign(globalThis, {
  // A module that is not in the table is null, unlike a quiet one, which exists and does nothing.
  __turboModuleProxy: (name: string) => modules[name] ?? null,
  nativeModuleProxy: modules,
})
