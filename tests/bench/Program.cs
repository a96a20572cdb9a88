using Bench;

SceneFigures.Print();
BundleFigures.Print();
RecordFigures.Print();
EventFigures.Print();
CashFigures.Print();
PictureFigures.Print();
