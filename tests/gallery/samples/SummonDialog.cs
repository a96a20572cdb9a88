namespace Gallery;

public sealed partial class SummonDialog : Behaviour
{
    Paragraph _cost;
    Amount _price;

    public void Show(long rubies)
    {
        _cost.Text = L.SummonCost.With(Numbers.Of(rubies));
        _price.Text = Numbers.Of(rubies);
    }

    void Summon()
    {
        TestScene.Open(Samples.Result());
        Close();
    }

    void Close() => Object.Destroy();
}
