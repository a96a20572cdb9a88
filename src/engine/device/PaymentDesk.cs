using System.Text.Json;

namespace Engine.Services;

/// A payment service whose responses are JSON texts. This one is simulated: every payment succeeds and is free.
public class PaymentDesk
{
    public virtual void RequestPayment(string application, string product, string name, Action<string> done, Action<string> failed) =>
        Loop.PostToNextFrame(() =>
        {
            var result = new { message = "", code = "0", txid = $"{Guid.NewGuid()}", receipt = $"{Guid.NewGuid():N}", count = 1 };
            done(JsonSerializer.Serialize(new { method = "purchase", result }));
        });

    public virtual void VerifyReceipt(string application, string transaction, string receipt) { }
    public virtual void Exit() { }
}
