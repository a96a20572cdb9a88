using Bench;

SceneFigures.Print();
RecordFigures.Print();
EventFigures.Print();
CashFigures.Print();
PictureFigures.Print();
