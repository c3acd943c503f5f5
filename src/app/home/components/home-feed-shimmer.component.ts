import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A grey placeholder in the shape of a usual feed, shown while the first page of the feed loads. */
@Component({
  selector: 'app-home-feed-shimmer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <i style="height: 140px"></i>
    <i style="width: 40%; height: 18px; margin-top: 12px"></i>
    <i style="width: 70%"></i>
    <div class="tiles">
      @for (tile of tiles; track tile) {
        <i style="height: 100px"></i>
      }
    </div>
    <i style="width: 40%; height: 18px; margin-top: 12px"></i>
    <i style="width: 70%"></i>
    <div class="slides">
      <i style="height: 300px"></i>
      <i style="height: 300px"></i>
    </div>
    <i style="height: 60px"></i>
  `,
  styles: `
    :host {
      align-content: start;
      height: calc(100vh - 190px);
      overflow: hidden;
    }
    .tiles {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: 12px;
    }
    .slides {
      display: flex;
      gap: 12px;
    }
    .slides i {
      flex: 0 0 86%;
    }
  `,
  host: { class: 'skeleton' },
})
export class HomeFeedShimmerComponent {
  protected readonly tiles = [1, 2, 3, 4, 5, 6];
}
