namespace T;

partial class IDqData
{
    public bool GetIsChanged() => _isChanged;

    /// A piece of a record marks the whole record.
    public void MakeChangedTrue()
    {
        var data = this;
        if (_kind is > Kind.UdPiece_Min and < Kind.UdPiece_End)
            data = DqData.Get(Enum.Parse<Kind>(_kind.ToString().Replace("Piece", ""))) ?? this;
        data._isChanged = true;
    }

    /// Announces what differs from an older copy.
    public virtual void GetDifferenceMemberNames(IDqData checkRaw) { }
}
