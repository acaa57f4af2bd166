/** Puts the customer's name and the shop's into a message that says {name} and {shop}. */
export const fillTemplate = (template: string, { name, shop }: { name: string; shop: string }) =>
  template.split('{name}').join(name).split('{shop}').join(shop)
