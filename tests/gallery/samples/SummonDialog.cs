namespace Gallery;

public sealed partial class SummonDialog : Behaviour
{
    Paragraph _cost;
    Amount _price;

    public void Show(long rubies)
    {
        _cost.Text = L.SummonCost.With(Text.Number(rubies));
        _price.Text = Text.Number(rubies);
    }

    void Summon()
    {
        TestScene.Open(Samples.Result());
        Close();
    }

    void Close() => Object.Destroy();
}
