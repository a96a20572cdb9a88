namespace Gallery;

public sealed partial class SummonResult : Behaviour
{
    Prize[] _prizes;
    Amount _rubies, _price;
    Label _luck;
    Button _again;

    public void Show(IEnumerable<(Text Name, Picture Picture, Rarity Rarity, bool New)> prizes, long rubies, long price, int sureIn)
    {
        foreach (var (cell, prize) in _prizes.Zip(prizes)) cell.Show(prize.Name, prize.Picture, prize.Rarity, prize.New);
        _rubies.Text = Numbers.Of(rubies);
        _price.Text = Numbers.Of(price);
        _again.Interactable = rubies >= price;
        _luck.Text = L.SureLegend.With(sureIn);
    }

    void SummonAgain() { }
    void Close() { }
}
