/*
 * Exports a read-only list of guide topics, which holds none.
 */
import type { GuideTopic } from '../rules/guideTopic'

export const GENERAL_TOPICS: readonly GuideTopic[] = []
