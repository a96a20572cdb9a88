using Bench;

SceneFigures.Print();
BundleFigures.Print();
FieldFigures.Print();
RecordFigures.Print();
EventFigures.Print();
BattleFigures.Print();
WindowFigures.Print();
ListFigures.Print();
CashFigures.Print();
PictureFigures.Print();
PageFigures.Print();
ServerFigures.Print();
if (args is [var program]) StartFigures.Print(program);
