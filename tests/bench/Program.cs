using Bench;

SceneFigures.Print();
FieldFigures.Print();
RecordFigures.Print();
EventFigures.Print();
CashFigures.Print();
