namespace Gallery;

public sealed partial class SummonResult : Behaviour
{
    Prize[] _prizes;
    Amount _rubies, _price;
    Label _luck;
    Button _again;

    long _owned, _cost;
    int _sureIn;

    public void Show(IEnumerable<(Text Name, Picture Picture, Rarity Rarity, bool New)> prizes, long rubies, long price, int sureIn)
    {
        foreach (var (cell, prize) in _prizes.Zip(prizes)) cell.Show(prize.Name, prize.Picture, prize.Rarity, prize.New);
        (_owned, _cost, _sureIn) = (rubies, price, sureIn);
        ShowRubies();
    }

    void ShowRubies()
    {
        _rubies.Text = Text.Number(_owned);
        _price.Text = Text.Number(_cost);
        _again.Interactable = _owned >= _cost;
        _luck.Text = L.SureLegend.With(_sureIn);
    }

    void SummonAgain()
    {
        (_owned, _sureIn) = (_owned - _cost, _sureIn - 10);
        ShowRubies();
    }

    void Close() => Object.Destroy();
}
