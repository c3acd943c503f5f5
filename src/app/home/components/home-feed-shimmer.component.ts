import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The usual feed in grey, while the real one is on its way. */
@Component({
  selector: 'app-home-feed-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="height: 140px"></i>
    <i class="heading" style="width: 40%"></i>
    <i class="line" style="width: 70%"></i>
    <div class="tiles">
      @for (tile of tiles; track tile) {
        <i style="height: 100px"></i>
      }
    </div>
    <i class="heading" style="width: 40%"></i>
    <i class="line" style="width: 70%"></i>
    <div class="slides">
      <i style="height: 300px"></i>
      <i style="height: 300px"></i>
    </div>
    <i style="height: 60px"></i>
  `,
  styles: `
    :host {
      display: block;
      height: calc(100vh - 190px);
      overflow: hidden;
      animation: var(--app-breathe);
    }
    i {
      display: block;
      border-radius: var(--app-corner-read);
      background: var(--app-line);
    }
    .heading {
      height: 18px;
      margin-top: 24px;
    }
    .line {
      height: 12px;
      margin: 8px 0 12px;
    }
    .tiles {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 12px;
    }
    .slides {
      display: flex;
      gap: 12px;
      margin-bottom: 24px;
    }
    .slides i {
      flex: 0 0 86%;
    }
  `,
})
export class HomeFeedShimmerComponent {
  protected readonly tiles = [1, 2, 3, 4, 5, 6];
}
