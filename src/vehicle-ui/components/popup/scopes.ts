import type { ComponentInternalInstance, VNode } from 'vue'

/**
 * The attributes by which scoped styles of the components around find a component's outer element. Vue sets them
 * itself, but not on an element that stands elsewhere on the page.
 */
export function scopesOf(instance: ComponentInternalInstance) {
  const scopes: Record<string, ''> = {}
  for (let at: ComponentInternalInstance | null = instance; at; at = at.parent) {
    const { scopeId } = at.vnode as VNode & { scopeId: string | null }
    if (scopeId) scopes[scopeId] = ''
    if (at.parent?.subTree !== at.vnode) break
  }
  return scopes
}
