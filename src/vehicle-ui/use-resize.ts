import { onMounted, onScopeDispose, type Ref } from 'vue'

/** Calls back once the element has its first size, and whenever that changes. */
export function useResize(element: Readonly<Ref<HTMLElement | null>>, handler: () => void) {
  const observer = new ResizeObserver(handler)
  onMounted(() => element.value && observer.observe(element.value))
  onScopeDispose(() => observer.disconnect())
}
