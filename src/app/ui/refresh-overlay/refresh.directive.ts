import {
  afterRenderEffect,
  type ComponentRef,
  computed,
  Directive,
  ElementRef,
  inject,
  input,
  inputBinding,
  output,
  outputBinding,
  untracked,
  ViewContainerRef,
} from '@angular/core';

import { RefreshComponentType } from '../../core/constants/ui';
import type { RefreshConfig } from './refresh-config.model';
import { RefreshOverlayComponent } from './refresh-overlay.component';

/**
 * Puts what went wrong and a "Retry" in place of a part of its host, and that part back when it loads anew.
 * The part stays alive meanwhile.
 */
@Directive({ selector: '[appRefresh]' })
export class RefreshDirective {
  readonly refreshConfig = input.required<RefreshConfig>();
  readonly primaryCallback = output<Event>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly views = inject(ViewContainerRef);
  private readonly isShown = computed(() => this.refreshConfig().showDirective);
  private overlay?: ComponentRef<RefreshOverlayComponent>;

  constructor() {
    // After rendering, since what it replaces comes with the same template.
    afterRenderEffect(() => {
      this.isShown();
      untracked(() => {
        this.update(this.refreshConfig());
      });
    });
  }

  private update({ componentType, showDirective, statusCode, mainContId }: RefreshConfig): void {
    if (componentType === RefreshComponentType.FLOATING) {
      return;
    }
    this.overlay?.destroy();
    this.overlay = undefined;
    const replaced = this.host.querySelector<HTMLElement>(`#${mainContId}`);
    if (replaced) {
      replaced.style.display = showDirective ? 'none' : '';
    }
    if (showDirective) {
      this.overlay = this.views.createComponent(RefreshOverlayComponent, {
        bindings: [
          inputBinding('statusCode', () => statusCode),
          inputBinding('isFullPage', () => componentType === RefreshComponentType.FULL_PAGE),
          outputBinding<Event>('retry', (tap) => {
            this.primaryCallback.emit(tap);
          }),
        ],
      });
      this.host.append(this.overlay.location.nativeElement as HTMLElement);
    }
  }
}
