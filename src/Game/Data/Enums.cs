namespace Brambletown.Game;

// Small states that many items share. Some are saved by their numbers: keep the order.

public enum StateEnum { Close, Open }

public enum BtnStateEnum { Up, Down }

public enum DirEnum { Up, Down, Left, Right }

public enum AnimEnum { Static, Open, Close }

public enum AxisEnum { Vertical, Horizontal }

public enum MoveEnum { None, Moving, End }

public enum Brush { Pencil, Marker, SprayPaint, Eraser }

public enum BodyPartEnum { Head, Body, Leg }
