export const ACCENT = '#0B6B6B'
export const ACCENT_DEEP = '#085656'
export const MARIGOLD = '#B7791F'
/** Text on the three colours above. */
export const ON_ACCENT = '#FFFFFF'
export const AVATAR_PURPLE = '#9C5BB8'

/** The tile of each product: its gradient, the glyph, the marks on the glyph; and the glyph's shadow. */
export const productIcon = {
  orvanta: {
    top: '#5B8CFF',
    bottom: '#2437C9',
    glyph: '#FFFFFF',
    mark: '#2F49DD',
    mark2: '#2F49DD',
  },
  pellmark: {
    top: '#FF9A3D',
    bottom: '#E5480B',
    glyph: '#FFFFFF',
    mark: '#FFD2AE',
    mark2: '#EC5A14',
  },
  shade: '#000000',
} as const

/** The second and third run of the wordmark. */
export const logoColors = {
  light: { word: '#0B6B6B', wordOs: '#86601A' },
  dark: { word: '#5EC4BE', wordOs: '#E6B653' },
} as const

/** Previews of printed bills: paper stays paper by night too. */
export const paper = { bg: '#FFFDF8', ink: '#1A1712', inkMuted: '#6B6154' } as const

/** Tiles and marks of outside services, in those services' own colours. */
export const providerColors = {
  whatsapp: '#25D366',
  sms: '#3355E0',
  email: '#111111',
  razorpay: '#072654',
  razorpayMark: '#3395FF',
  cashfree: '#6933D3',
  /** The e-invoice registration portal. */
  irp: '#1E4F9C',
  eway: '#2E7D32',
  gstin: '#5E35B1',
  icai: '#1565C0',
  gdrive: '#F1F3F4',
  gdriveGreen: '#0F9D58',
  gdriveYellow: '#F4B400',
  gdriveBlue: '#4285F4',
  other: '#5B6770',
  glyph: '#FFFFFF',
} as const
