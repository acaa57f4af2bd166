/** What the build was given. Each name is written out, since the bundler replaces it by its value. */
export const settings = {
  /** The server's address, for a build that asks another one than its country's. */
  apiBaseUrl: process.env.EXPO_PUBLIC_API_BASE_URL,
  /** Scheme and host of the country's server; unless told otherwise, the one on this machine. */
  apiOrigin: process.env.EXPO_PUBLIC_API_ORIGIN ?? 'http://127.0.0.1:8100',
  /** The maker's website, with the terms and the privacy policy. */
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL ?? 'https://kelmora.example',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@kelmora.example',
  /** WhatsApp's public click-to-chat service. */
  chatUrl: process.env.EXPO_PUBLIC_CHAT_URL ?? 'https://wa.me',
  /** Shows where a site photo was taken. */
  mapUrl: process.env.EXPO_PUBLIC_MAP_URL ?? 'https://www.openstreetmap.org',
  /** Where the payment gateways tell their charges. */
  razorpayPricingUrl:
    process.env.EXPO_PUBLIC_RAZORPAY_PRICING_URL ?? 'https://razorpay.com/pricing/',
  cashfreePricingUrl:
    process.env.EXPO_PUBLIC_CASHFREE_PRICING_URL ??
    'https://www.cashfree.com/payment-gateway-charges/',
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID,
  googleIosClientId: process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID,
  /** Where crash reports go; without it none are sent. */
  sentryDsn: process.env.EXPO_PUBLIC_SENTRY_DSN,
  /** The only domain, with what is below it, from which a newer release is fetched. */
  downloadDomain: process.env.EXPO_PUBLIC_DOWNLOAD_DOMAIN,
}
