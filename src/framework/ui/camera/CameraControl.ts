/** What moves the camera, and what it tells of. */
export const CameraControl = {
  State: {
    Idle: 'idle',
    /** The player touches the map. */
    Control: 'control',
    /** The view drifts on after a flick. */
    Inertia: 'inertia',
    /** The view stays over a node that moves. */
    Follow: 'follow',
  },
  /** Events of a zoom carry its percentage and its ratio, those of a move the position. */
  Event: {
    State: 'state',
    MoveStart: 'move-start',
    Move: 'move',
    MoveEnd: 'move-end',
    ZoomStart: 'zoom-start',
    Zoom: 'zoom',
    ZoomEnd: 'zoom-end',
  },
} as const;

export type CameraState = (typeof CameraControl.State)[keyof typeof CameraControl.State];
export type CameraEvent = (typeof CameraControl.Event)[keyof typeof CameraControl.Event];
