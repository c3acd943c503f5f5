import type { MapCamera, WorldPoint } from './map-camera';

/** In pixels. If a finger or the pressed mouse moves less than this, it is a tap. */
const TAP_REACH = 8;
/** In milliseconds. The movement in this time before the release gives the map its speed. */
const SPEED_SPAN = 80;

/** One finger or the mouse moves the map. Two fingers, the wheel or a double click zoom it. */
export class MapGestures {
  private readonly fingers = new Map<number, PointerEvent>();
  private trail: PointerEvent[] = [];
  private isDragging = false;
  private rest?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly element: HTMLElement,
    private readonly camera: MapCamera,
    /** Called with true when the member begins to move the map, and with false when it stands still after a release. */
    private readonly moves: (isMoving: boolean) => void,
  ) {}

  listen(signal: AbortSignal): void {
    const { element } = this;
    element.addEventListener('pointerdown', this.press, { signal });
    element.addEventListener('pointermove', this.move, { signal });
    element.addEventListener('pointerup', this.release, { signal });
    element.addEventListener('pointercancel', this.release, { signal });
    element.addEventListener('wheel', this.turn, { signal, passive: false });
    element.addEventListener('dblclick', this.zoomIn, { signal });
    signal.addEventListener('abort', () => {
      clearTimeout(this.rest);
    });
  }

  private readonly press = (event: PointerEvent) => {
    clearTimeout(this.rest);
    this.camera.stop();
    this.fingers.set(event.pointerId, event);
    this.trail = [event];
  };

  private readonly move = (event: PointerEvent) => {
    const before = this.fingers.get(event.pointerId);
    if (!before) {
      return;
    }
    if (!this.isDragging) {
      if (Math.hypot(event.x - before.x, event.y - before.y) < TAP_REACH) {
        return;
      }
      this.isDragging = true;
      this.moves(true);
      // Capture the pointers only when the map moves: otherwise a tap would not reach the pin.
      for (const finger of this.fingers.keys()) {
        this.element.setPointerCapture(finger);
      }
    }
    const [other] = [...this.fingers.values()].filter(
      ({ pointerId }) => pointerId !== event.pointerId,
    );
    if (other) {
      this.pinch(before, event, other);
    } else {
      this.camera.panBy(event.x - before.x, event.y - before.y);
    }
    this.fingers.set(event.pointerId, event);
    this.trail = [...this.trail, event].filter(
      ({ timeStamp }) => event.timeStamp - timeStamp < SPEED_SPAN,
    );
  };

  private readonly release = (event: PointerEvent) => {
    this.fingers.delete(event.pointerId);
    if (this.fingers.size) {
      this.trail = [];
      return;
    }
    const duration = this.isDragging ? this.camera.keepMoving(this.speedAt(event)) : 0;
    this.isDragging = false;
    this.rest = setTimeout(() => {
      this.moves(false);
    }, duration);
  };

  private readonly turn = (event: WheelEvent) => {
    event.preventDefault();
    this.camera.stop();
    this.camera.zoomAround(this.fromMiddle(event), this.camera.zoom - event.deltaY / 300);
  };

  private readonly zoomIn = (event: MouseEvent) => {
    if (!(event.target as Element).closest('button')) {
      this.camera.zoomAround(this.fromMiddle(event), this.camera.zoom + 1);
    }
  };

  private speedAt({ x, y, timeStamp }: PointerEvent): WorldPoint {
    const [first] = this.trail;
    const time = first ? timeStamp - first.timeStamp : 0;
    return first && time ? { x: (x - first.x) / time, y: (y - first.y) / time } : { x: 0, y: 0 };
  }

  private pinch(before: PointerEvent, now: PointerEvent, other: PointerEvent): void {
    const distance = ({ x, y }: PointerEvent) => Math.max(1, Math.hypot(x - other.x, y - other.y));
    this.camera.panBy((now.x - before.x) / 2, (now.y - before.y) / 2);
    this.camera.zoomAround(
      this.fromMiddle({ x: (now.x + other.x) / 2, y: (now.y + other.y) / 2 }),
      this.camera.zoom + Math.log2(distance(now) / distance(before)),
    );
  }

  private fromMiddle({ x, y }: WorldPoint): WorldPoint {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    return { x: x - left - width / 2, y: y - top - height / 2 };
  }
}
