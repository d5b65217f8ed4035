/** Modes and events of the camera. */
export const CameraControl = {
  State: {
    Idle: 'idle',
    /** The player moves the camera. */
    Control: 'control',
    /** The camera continues to move after a flick. */
    Inertia: 'inertia',
    /** The camera follows a node. */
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
