export const UpstreamTab = () => null
