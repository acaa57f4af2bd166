/** When somebody speaks, by how loud it is. All times are in milliseconds. */
export const GATE = {
  /** So many dB above the room are a voice. */
  openDb: 10,
  minDb: -50,
  /** Silence after which somebody has stopped speaking. */
  hangMs: 700,
  quietStopMs: 5000,
  /** Speech after which the next pause ends a piece. */
  chunkMs: 22_000,
  hardChunkMs: 28_000,
  maxTotalMs: 300_000,
  warmMs: 400,
  /** A room is never quieter than it was for so long. */
  roomMs: 2000,
} as const

export interface Gate {
  /** How loud the room is without a voice. */
  readonly floorDb: number
  readonly speaking: boolean
  readonly startedAt: number
  readonly lastAt: number
  readonly lastVoiceAt: number | null
  readonly chunkSpeechMs: number
  readonly heard: readonly (readonly [at: number, db: number])[]
}

export type GateAction = 'none' | 'resume' | 'pause' | 'cut' | 'cutKeep' | 'stop'

export const gateStart = (startedAt: number): Gate => ({
  floorDb: -60,
  speaking: false,
  startedAt,
  lastAt: startedAt,
  lastVoiceAt: null,
  chunkSpeechMs: 0,
  heard: [],
})

const within = (least: number, value: number, most: number): number =>
  Math.min(most, Math.max(least, value))

/**
 * A fan that starts while somebody speaks is as steady as a room: the quietest moment of the last seconds is
 * no voice.
 */
function roomAt({ heard, floorDb }: Gate, now: number, level: number) {
  const recent = [...heard.filter(([at]) => now - at <= GATE.roomMs), [now, level] as const]
  const isWhole = heard.some(([at]) => now - at >= GATE.roomMs)
  const quietest = Math.min(...recent.map(([, db]) => db))
  return {
    heard: recent,
    floorDb: isWhole ? Math.max(floorDb, within(-90, quietest, -35)) : floorDb,
  }
}

export function gateStep(
  before: Gate,
  levelDb: number,
  now: number,
): { state: Gate; action: GateAction } {
  const level = Number.isFinite(levelDb) ? within(-120, levelDb, 0) : -120
  const isWarming = now - before.startedAt < GATE.warmMs
  const room = roomAt(before, now, level)
  const hasVoice = isWarming
    ? level > -30
    : level > Math.max(room.floorDb + GATE.openDb, GATE.minDb)
  const floorDb = hasVoice
    ? room.floorDb
    : within(-90, room.floorDb + (level - room.floorDb) * (isWarming ? 0.5 : 0.05), -35)
  const state: Gate = { ...before, ...room, floorDb, lastAt: now }

  if (now - state.startedAt >= GATE.maxTotalMs) {
    return { state: { ...state, speaking: false }, action: 'stop' }
  }
  const lastVoiceAt = hasVoice ? now : state.lastVoiceAt
  const silentMs = now - (lastVoiceAt ?? state.startedAt)
  if (!state.speaking) {
    return {
      state: { ...state, lastVoiceAt, speaking: hasVoice },
      action: hasVoice ? 'resume' : silentMs >= GATE.quietStopMs ? 'stop' : 'none',
    }
  }
  const chunkSpeechMs = state.chunkSpeechMs + Math.max(0, now - before.lastAt)
  const speaking = silentMs < GATE.hangMs
  const most = speaking ? GATE.hardChunkMs : GATE.chunkMs
  const isFull = chunkSpeechMs >= most
  return {
    state: { ...state, lastVoiceAt, speaking, chunkSpeechMs: isFull ? 0 : chunkSpeechMs },
    action: speaking ? (isFull ? 'cutKeep' : 'none') : isFull ? 'cut' : 'pause',
  }
}
